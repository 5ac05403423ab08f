/*
 * Page cases for the address list and the address form, covering a filled and an empty list, an
 * edited address and a new one.
 */
import type { PageCase } from '../support/pages'
import { ROUTES } from '../support/routes'

export default [
  { name: 'address-list', url: ROUTES.addressList, as: 'shopper', shows: '林建国' },
  {
    name: 'address-list-swiped',
    url: ROUTES.addressList,
    as: 'shopper',
    // Focus alone brings out the row's actions; a click would start a deletion.
    act: (app) => app.button('删除').last().focus(),
    shows: '设为默认',
  },
  { name: 'address-list-empty', url: ROUTES.addressList, as: 'newcomer', shows: '暂无地址信息～' },
  {
    name: 'address-form',
    url: `${ROUTES.addressForm}?id=1`,
    as: 'shopper',
    shows: '浙江省/杭州市/西湖区/翠苑街道',
  },
  {
    name: 'address-form-regions',
    url: ROUTES.addressForm,
    as: 'shopper',
    // Choosing a province has to move the picker on to its cities, which is why a city is
    // expected.
    async act(app) {
      await app.button(/所在地区/).click()
      await app.dialog.getByRole('option', { name: '浙江省' }).click()
    },
    shows: '宁波市',
  },
  { name: 'address-new-client', url: ROUTES.newClient, shows: '请选择地址' },
] satisfies PageCase[]
