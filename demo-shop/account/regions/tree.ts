import type { Region } from '@/api/content/site'

/** Provinces, their cities and their districts, each with its streets separated by blanks. */
const NAMES: Record<string, Record<string, Record<string, string>>> = {
  浙江省: {
    杭州市: {
      西湖区: '北山街道 西溪街道 翠苑街道 古荡街道 文新街道 灵隐街道 蒋村街道 转塘街道 留下街道 三墩镇',
      上城区: '湖滨街道 清波街道 小营街道 望江街道 南星街道 四季青街道',
      拱墅区: '武林街道 天水街道 湖墅街道 小河街道 拱宸桥街道',
      滨江区: '西兴街道 长河街道 浦沿街道',
      余杭区: '五常街道 仓前街道 良渚街道 闲林街道 瓶窑镇',
      萧山区: '城厢街道 北干街道 宁围街道',
      临平区: '临平街道 南苑街道 塘栖镇',
      钱塘区: '下沙街道 白杨街道',
      富阳区: '富春街道 银湖街道',
      临安区: '锦城街道 青山湖街道',
      桐庐县: '',
      淳安县: '',
      建德市: '',
    },
    宁波市: { 海曙区: '鼓楼街道 月湖街道', 鄞州区: '首南街道 钟公庙街道' },
    温州市: { 鹿城区: '五马街道 滨江街道', 瓯海区: '' },
    绍兴市: { 越城区: '府山街道 塔山街道', 柯桥区: '' },
  },
  北京市: {
    北京市: { 东城区: '东华门街道 景山街道', 朝阳区: '望京街道 三里屯街道', 海淀区: '中关村街道 上地街道' },
  },
  上海市: {
    上海市: { 黄浦区: '外滩街道 豫园街道', 徐汇区: '徐家汇街道 田林街道', 浦东新区: '陆家嘴街道 张江镇' },
  },
  江苏省: {
    南京市: { 玄武区: '新街口街道 玄武门街道', 秦淮区: '夫子庙街道' },
    苏州市: { 姑苏区: '平江街道 沧浪街道', 昆山市: '玉山镇 周庄镇' },
  },
  广东省: {
    广州市: { 天河区: '猎德街道 石牌街道', 越秀区: '北京街道 东山街道' },
    深圳市: { 南山区: '粤海街道 蛇口街道', 福田区: '莲花街道 华强北街道' },
  },
  四川省: { 成都市: { 锦江区: '春熙路街道 牛市口街道', 武侯区: '玉林街道 望江路街道' } },
}

type Branch = string | { [name: string]: Branch }

/** Each level adds two digits to its parent's id. */
function flatten(branch: Branch, pid: number, level: number): Region[] {
  const entries: [string, Branch][] =
    typeof branch === 'string'
      ? (branch.match(/\S+/g) ?? []).map((name) => [name, ''])
      : Object.entries(branch)
  return entries.flatMap(([label, below], index) => {
    const id = pid * 100 + index + 1
    return [{ id, pid, label, level, ...(below && { children: [] }) }, ...flatten(below, id, level + 1)]
  })
}

const REGIONS = flatten(NAMES, 0, 1)

export const regionsUnder = (pid: number): Region[] => REGIONS.filter((region) => region.pid === pid)

/** The path from the province down to a region; empty for an unknown id. */
export function regionPath(id: number): Region[] {
  const region = REGIONS.find((candidate) => candidate.id === id)
  return region ? [...regionPath(region.pid), region] : []
}

/** Follows the names down the tree for as long as they match. "浙江" finds "浙江省". */
export function matchRegions([name, ...rest]: string[], pid = 0): Region[] {
  const region = name && regionsUnder(pid).find(({ label }) => label.startsWith(name))
  return region ? [region, ...matchRegions(rest, region.id)] : []
}
