import type { Component } from 'vue'

export default import.meta.glob<{ default: Component }>([
  '/src/pages/**/[a-z]*.vue',
  '!/src/pages/{guide,index,merchant}/**',
])
