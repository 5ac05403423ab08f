/*
 * Draws a 750 by 420 cover for each entry of SCENES: a gradient ground, faint discs and leaves,
 * then three goods as a still life painted last. The keys of the same table give the type of scene
 * names.
 */
import type { GoodsName } from './goods'
import { stillLife } from './promotions'
import { backdrop, disc, drawEach, fade, faint, leaf, moved, picture, WHITE } from './svg'

type Scene = [light: string, deep: string, goods: [GoodsName, GoodsName, GoodsName]]

/**
 * Here satisfies checks the entries against Scene yet keeps the literal keys, so SalonScene is a
 * union of feast, baking and so on, not plain string.
 */
const SCENES = {
  feast: ['#FF9A56', '#F05828', ['fish', 'crab', 'cooking-class']],
  baking: ['#FFF3D2', '#FFD08A', ['bread', 'cookies', 'cake']],
  tea: ['#2C9C72', '#10543C', ['nuts', 'honey', 'tea']],
  fruit: ['#FFE9E4', '#FFB9AD', ['grape', 'orange', 'strawberry']],
  seafood: ['#DDF2FC', '#9FD3F0', ['crab', 'shrimp', 'salmon']],
  farm: ['#EAF7D4', '#A9D98A', ['broccoli', 'corn', 'tomato']],
  dumplings: ['#DB4332', '#A11E1C', ['noodles', 'bok-choy', 'dumplings']],
  store: ['#4A5A52', '#1F2A25', ['rice', 'oil', 'gift-box']],
} satisfies Record<string, Scene>

export type SalonScene = keyof typeof SCENES

/** The events' covers. Their middle also serves as a square. */
export const salonPictures = drawEach<Scene>(SCENES, ([light, deep, goods]) =>
  picture(
    750,
    420,
    backdrop(fade(light, deep)),
    faint(0.12, disc(30, 400, 150, WHITE), disc(730, 30, 130, WHITE)),
    faint(0.6, leaf(70, 130, 64, -40), leaf(630, 320, 56, 20)),
    moved(375, 206, stillLife(goods)),
  ),
)
