import type { Component } from 'vue'

export default import.meta.glob<{ default: Component }>('/src/pages/merchant/**/[a-z]*.vue')
