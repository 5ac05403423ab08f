/*
 * Sets up linting for the app, the demo shop and the tests. Shared presets come first, then the
 * project's own rules, then limits for certain folders. Those limits keep the code in layers:
 * browser globals stay within src/platform, imports under src follow a set direction, and circular
 * imports are errors in both src and demo-shop.
 */
import js from '@eslint/js'
import prettier from 'eslint-config-prettier'
import vue from 'eslint-plugin-vue'
import { defineConfig } from 'eslint/config'
import ts from 'typescript-eslint'
import { importRules } from './scripts/build/import-direction.js'

/**
 * Order matters, as a later entry overrides an earlier one for the files that both match. So
 * prettier follows the presets to turn off their formatting rules, and the RichText.vue entry must
 * stay below the rule that forbids v-html. The first entry has only ignores, which excludes those
 * folders from linting altogether. Test files are exempt from the direction and browser limits,
 * but not from the ban on circles.
 */
export default defineConfig(
  { ignores: ['dist', 'android', 'ios', 'test-results'] },
  js.configs.recommended,
  ts.configs.strict,
  vue.configs['flat/recommended'],
  prettier,
  { files: ['**/*.vue'], languageOptions: { parserOptions: { parser: ts.parser } } },
  {
    rules: {
      // The type check knows the globals.
      'no-undef': 'off',
      // A page's file is named after its route, and optional properties are typed as such.
      'vue/multi-word-component-names': 'off',
      'vue/require-default-prop': 'off',
      'vue/no-v-html': 'error',
      // Named after its font family.
      'vue/prop-name-casing': ['error', 'camelCase', { ignoreProps: ['SemiBold'] }],
      'vue/block-order': ['error', { order: ['script', 'template', 'style'] }],
      'vue/component-name-in-template-casing': ['error', 'PascalCase', { registeredComponentsOnly: false }],
      '@typescript-eslint/consistent-type-imports': ['error', { disallowTypeAnnotations: false }],
      // An interface of another module can only be merged with a type in this way.
      '@typescript-eslint/no-empty-object-type': ['error', { allowInterfaces: 'with-single-extends' }],
      '@typescript-eslint/no-unused-vars': ['error', { ignoreRestSiblings: true, argsIgnorePattern: '^_' }],
    },
  },
  { plugins: { imports: { rules: importRules } } },
  { files: ['src/**'], ignores: ['**/*.test.ts'], rules: { 'imports/direction': 'error' } },
  { files: ['src/**', 'demo-shop/**'], rules: { 'imports/no-circle': 'error' } },
  {
    files: ['src/**'],
    ignores: ['src/platform/**', '**/*.test.ts'],
    rules: {
      'no-restricted-globals': [
        'error',
        ...[
          'window',
          'document',
          'navigator',
          'location',
          'history',
          'localStorage',
          'fetch',
          'WebSocket',
        ].map((name) => ({ name, message: 'Only src/platform knows the browser.' })),
      ],
    },
  },
  {
    files: ['src/{pages,features,components}/**'],
    ignores: ['**/*.test.ts'],
    rules: {
      'no-restricted-imports': [
        'error',
        { name: '@/platform/feedback', importNames: ['showToast'], message: 'Use `Tips`.' },
        { name: '@/platform/navigation', importNames: ['topPage'], message: 'Ask `usePage().isOnTop`.' },
      ],
    },
  },
  { files: ['src/components/media/RichText.vue'], rules: { 'vue/no-v-html': 'off' } },
  { files: ['**/*.test.ts', 'tests/**'], rules: { '@typescript-eslint/no-non-null-assertion': 'off' } },
)
