/*
 * Page cases for the AI pages, shared results and recipes. The rows in `signedIn` get an account
 * on export, while shares and recipes are opened without one. Chat cases work through the form
 * before the result is looked for, and the task case first puts a task into the shop.
 */
import { ACCOUNTS } from '#demo/account/users/state'
import { RECORDS } from '#demo/ai/records'
import { addVideoTask } from '#demo/ai/tasks'
import { RECIPE_IDS } from '#demo/content/recipes/seed'
import { chatOf, fillIn, fillStory, PERSON, uploadPhoto } from '../support/ai'
import { tapping, type PageCase } from '../support/pages'
import { ROUTES } from '../support/routes'

/**
 * Takes the name of a seeded record, so the cases stay right if the ids change.
 */
const record = (name: keyof typeof RECORDS) => `${ROUTES.aiRecord}?id=${RECORDS[name]}`

const signedIn: PageCase[] = [
  { name: 'ai-home', url: ROUTES.aiHome, shows: '林小满的名片海报' },
  { name: 'ai-home-gated', url: ROUTES.aiHome, as: 'newcomer', shows: '去升级 ›' },
  { name: 'ai-chat-plan', url: chatOf('plan'), as: 'distributor', shows: '去充值 >' },
  { name: 'ai-chat-gated', url: chatOf('video'), as: 'newcomer', shows: '及以上等级' },
  {
    name: 'ai-chat-story',
    url: chatOf('text'),
    // The story fields have to be filled before the generate button is tapped, hence the chain.
    act: (app) => fillStory(app).then(() => app.tap('立即生成')),
    shows: '内容故事 · 第 1 版',
  },
  {
    name: 'ai-chat-poster',
    url: chatOf('image'),
    // The steps run one after another: photo, consent, personal details, and only then the button
    // that makes the poster.
    async act(app) {
      await uploadPhoto(app)
      await app.checkbox('我已阅读').click()
      await fillIn(app, PERSON)
      await app.tap('生成名片海报')
    },
    shows: '邀请人 HL0001',
  },
  { name: 'ai-chat-video', url: chatOf('video'), act: tapping('白切鸡', '开始生成'), shows: '预扣 30 算力' },
  {
    name: 'ai-tasks',
    // The task is added while the address is worked out, so it already exists when the list first
    // loads.
    url(shop) {
      addVideoTask(shop, { uid: ACCOUNTS.shopper.uid, prompt: '【AI厨房视频】菜品：红烧鱼。', duration: 30 })
      return ROUTES.aiTasks
    },
    shows: '实扣 5',
  },
  { name: 'ai-wallet', url: ROUTES.aiWallet, shows: '算力充值' },
  { name: 'ai-records', url: ROUTES.aiRecords, shows: '共 5 条' },
  { name: 'ai-record-plan', url: record('plan'), shows: '共 4 部分' },
  { name: 'ai-record-video', url: record('video'), shows: '竖版 9:16 · 5 秒' },
  { name: 'ai-record-failed', url: record('failed'), shows: '记录保留 30 天' },
]

/**
 * Shopper is just the default here; gated cases keep their own newcomer. The rows written below
 * the spread name no account at all.
 */
export default [
  ...signedIn.map((row): PageCase => ({ as: 'shopper', ...row })),
  { name: 'ai-share', url: `${ROUTES.aiShare}?id=${RECORDS.story}`, shows: '分享给你' },
  { name: 'ai-share-incomplete', url: ROUTES.aiShare, shows: '分享链接不完整' },
  { name: 'recipe-list', url: ROUTES.recipes, shows: '食材：番茄、鸡蛋' },
  { name: 'recipe-steps', url: `${ROUTES.recipe}?id=${RECIPE_IDS.withSteps}`, shows: '步骤 3' },
  { name: 'recipe-written-out', url: `${ROUTES.recipe}?id=${RECIPE_IDS.writtenOut}`, shows: '铺入派皮' },
  { name: 'recipe-taken-down', url: `${ROUTES.recipe}?id=${RECIPE_IDS.takenDown}`, shows: '不存在或已下架' },
] satisfies PageCase[]
