import type { Component } from 'vue'

const files = import.meta.glob<Component>('./*/*.vue', { import: 'default', eager: true })

/** The block named `goodList` is the file `goodList/GoodList.vue`. */
export const blockNamed = (name: string): Component | undefined =>
  files[`./${name}/${name.charAt(0).toUpperCase()}${name.slice(1)}.vue`]
