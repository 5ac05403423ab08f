/*
 * Defines the AI agents and produces their texts without a model. A prompt carries its inputs as
 * labelled pairs after the bracketed title; `promptLines` splits them and `compose` puts the
 * values into a template for the ability. The same prompt therefore gives the same result each
 * time, so a text can be rebuilt instead of stored.
 */
import type { AiSection } from '@/api/ai'

export const AI_FOLDER = '/uploads/attach/2026/09/21'

/** `price` is in compute points: for one result, or for each second of a video. */
export const AGENTS = {
  text: { id: 1, name: '内容故事生成', kind: 1, allow_image: 0, price: 10, label: '文案' },
  image: { id: 3, name: '个人IP赋能', kind: 2, allow_image: 1, price: 20, label: '海报' },
  video: { id: 8, name: 'AI厨房视频生成', kind: 3, allow_image: 1, price: 1, label: '视频' },
  plan: { id: 4, name: '营销策划方案', kind: 1, allow_image: 0, price: 15, label: '策划' },
}

export type Ability = keyof typeof AGENTS
/**
 * The order of `AGENTS` carries over to the tabs of the record list.
 */
export const ABILITIES = Object.keys(AGENTS) as Ability[]

/** The "label：value" pairs of a prompt. */
export const promptLines = (prompt: string) =>
  [...prompt.matchAll(/[】；]([^：；]+)：([^；。]*)/g)].map(([, k = '', v = '']) => ({ k, v }))

/** The demo shop has no model: it fills the prompt's values into a fixed text. */
export function compose(ability: Ability, prompt: string): { title: string; sections: AiSection[] } {
  // The first pair with the label wins, and a missing label gives an empty text, so an incomplete
  // prompt still composes. From "】菜品：白切鸡；厨房场景：粤菜后厨；" the label 菜品 yields 白切鸡.
  const value = (label: string) => promptLines(prompt).find(({ k }) => k === label)?.v ?? ''
  if (ability === 'image') return { title: `${value('姓名/称呼')}的名片海报`, sections: [] }
  if (ability === 'video') return { title: `${value('菜品')} · ${value('厨房场景')}`, sections: [] }
  if (ability === 'text') {
    const [store, dish] = [value('门店名称'), value('主打品类')]
    const story = [
      `天还没亮，${store}的灶火已经点起来了。${value('经营年限')}，街口的招牌换过几回，没换的是那一锅${dish}。`,
      '食材当天到、当天用，火候不到不起锅。老街坊进门不用看菜单，坐下只说一句“照旧”；当年被抱着来的孩子，如今也带着自己的孩子来了。',
      `我们没有什么秘方，只是把每一顿饭都当成做给家里人吃。路过${store}，进来坐坐，汤正热着。`,
    ]
    return { title: `${store}的故事`, sections: [{ h: '', b: story.join('\n\n') }] }
  }
  return {
    title: `${value('活动主题')}策划方案`,
    sections: [
      { h: '一、方案概要', b: `${value('店铺名称')}以“${value('活动形式')}”引客到店，用次回券带动复购。` },
      {
        h: '二、执行排期',
        b: '提前 7 天：社群与门店海报预热。\n活动期间：每日限量，晚市前公布余量。\n结束后 3 天：回访并复盘。',
      },
      { h: '三、预算分配', b: '菜品让利 50%，线上推广 30%，物料与赠品 15%，机动 5%。' },
      { h: '四、风险提示', b: '按预订量的 1.2 倍备货；高峰时段增派人手，避免久等。' },
    ],
  }
}
