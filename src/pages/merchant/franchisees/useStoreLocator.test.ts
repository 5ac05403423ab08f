/*
 * Tests how a chosen map point becomes a region and a street address, and what happens when
 * answers fail, come late or find nothing. locateAt runs one location against a fake region
 * library that knows only the paths it is given. The geocoder answers with nothing unless a test
 * sets it up or holds its answer back.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { getCityList, getGeoAddress, type GeoAddress } from '@/api/account/address'
import type { Region } from '@/api/content/site'
import { toast } from '@/platform/feedback/state'
import { chooseLocation } from '@/platform/maps'
import { placeOf } from './storeForm'
import { useStoreLocator } from './useStoreLocator'

vi.mock('@/api/account/address')
vi.mock('@/platform/maps')

const POINT = { latitude: 23.1, longitude: 113.3 }
/**
 * The empty district is dropped from the path, so this answer asks for 广东省/广州市/猎德街道.
 */
const TOWN: GeoAddress = {
  address_component: { province: '广东省', city: '广州市', district: '' },
  address_reference: { town: { title: '猎德街道' } },
  formatted_addresses: { recommend: '花城广场' },
}
const reply = <T>(data: T) => ({ status: 200, msg: '', data })
/**
 * Ids follow the position in the path, so the last region of a three-part path has id 3.
 */
const regions = (path: string) => path.split('/').map((label, index) => ({ id: index + 1, label }) as Region)
const asked = () => vi.mocked(getCityList).mock.calls.flat()
/**
 * A timer fires after the promise callbacks already queued, which lets a refinement that nobody
 * awaits finish.
 */
const replies = () => new Promise((resolve) => setTimeout(resolve))

/**
 * Keeps the geocoder's answer pending until the returned function is called, so that a test can
 * edit the form in between.
 */
function holdGeocoder() {
  let answer = () => {}
  vi.mocked(getGeoAddress).mockReturnValue(new Promise((resolve) => (answer = () => resolve(reply(TOWN)))))
  return () => answer()
}

async function locateAt(address: string, name: string, ...known: string[]) {
  vi.mocked(chooseLocation).mockResolvedValue({ ...POINT, name, address })
  // One path throws, unknown ones give an empty list and known ones their regions, which covers
  // the three outcomes of a lookup.
  vi.mocked(getCityList).mockImplementation(async (path) => {
    if (path.endsWith('天河区')) throw '服务繁忙'
    return reply(known.includes(path) ? regions(path) : [])
  })
  const [form, place] = [{ detail: '原地址' }, placeOf({})]
  const locator = useStoreLocator(() => ({ form, place }))
  await locator.locate()
  await replies()
  return { form, place, ...locator }
}

beforeEach(() => {
  // The reset also removes implementations, so the default answer has to be set after it. Without
  // an address component that answer changes neither region nor street address.
  vi.resetAllMocks()
  vi.mocked(getGeoAddress).mockResolvedValue(reply({}))
})

test('ever fewer names are tried, after a failure as after an empty answer', async () => {
  const { form, place } = await locateAt('广东省广州市天河区体育西路', '天环广场', '广东省')
  // The first path throws and the second comes back empty; both lead on to a shorter one until 广东省
  // is known.
  expect(asked()).toEqual(['广东省/广州市/天河区', '广东省/广州市', '广东省'])
  expect([form.detail, place]).toEqual(['天环广场', { ...POINT, addressInfo: regions('广东省'), city_id: 1 }])
})

test('the geocoder refines the region and the street address', async () => {
  vi.mocked(getGeoAddress).mockResolvedValue(reply(TOWN))
  const { form, place } = await locateAt('广东省', '', '广东省', '广东省/广州市/猎德街道')
  // The point has no name, so its address 广东省 first serves as the detail. It is still unchanged
  // when the geocoder answers, and 花城广场 may replace it.
  expect([form.detail, place.addressInfo]).toEqual(['花城广场', regions('广东省/广州市/猎德街道')])
})

test('a region picked by hand drops the point, and outlasts a late refinement', async () => {
  const answer = holdGeocoder()
  const { place, pickByHand } = await locateAt('广东省', '', '广东省', '广东省/广州市/猎德街道')
  // Picking by hand cancels the refinement, so the answer released next has no effect.
  pickByHand(regions('浙江省'))
  answer()
  await replies()
  expect(place).toMatchObject({ addressInfo: regions('浙江省'), latitude: '', longitude: '' })
})

test('a street address typed meanwhile outlasts a late refinement of the region', async () => {
  const answer = holdGeocoder()
  const { form, place } = await locateAt('广东省', '天环广场', '广东省', '广东省/广州市/猎德街道')
  // The detail now differs from the one noted when the refinement began, so only the regions of
  // the late answer are taken.
  form.detail = '天环广场 3 层'
  answer()
  await replies()
  expect([form.detail, place.addressInfo]).toEqual(['天环广场 3 层', regions('广东省/广州市/猎德街道')])
})

// 体育西路 contains no region name, and the second point has no address, so it goes to the geocoder,
// which knows nothing. Neither case asks the region library. 当前位置 is not taken as a street
// address, so the earlier detail stays.
test.each([
  ['体育西路', '', '体育西路'],
  ['', '当前位置', '原地址'],
])('"%s" "%s" cannot be placed, so the picker opens', async (address, name, detail) => {
  const { form, pickerOpen } = await locateAt(address, name)
  expect([asked(), form.detail, pickerOpen.value]).toEqual([[], detail, true])
  expect(toast.value?.title).toBe('该地址未在地区库中，请手动选择门店地址')
})
