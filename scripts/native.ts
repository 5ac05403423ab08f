// Builds the release and generates the Android and iOS projects around it.
// Both folders are made anew on every run: change native/, not them.
import { build, loadEnv } from 'vite'
import { generateProjects } from '../native/generate'

const root = process.cwd()

await build()
await generateProjects(root, loadEnv('production', root, ''))
console.log('Generated android/ and ios/. Open them with `npx cap open android` and `npx cap open ios`.')
