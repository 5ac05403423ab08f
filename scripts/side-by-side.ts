// Runs the named npm scripts at the same time, prints each one's output as it ends, and fails if any has failed.
import { spawn } from 'node:child_process'
import { once } from 'node:events'

async function passes(script: string): Promise<boolean> {
  const child = spawn(`npm run ${script}`, { shell: true, stdio: ['ignore', 'pipe', 'pipe'] })
  const output: Buffer[] = []
  for (const stream of [child.stdout, child.stderr]) stream.on('data', (chunk) => output.push(chunk))
  const [status] = await once(child, 'close')
  process.stdout.write(Buffer.concat(output))
  return status === 0
}

const scripts = process.argv.slice(2)
console.log(`Running ${scripts.join(', ')}`)
const results = await Promise.all(scripts.map(passes))
const failed = scripts.filter((_, index) => !results[index])
if (failed.length) {
  console.error(`Failed: ${failed.join(', ')}`)
  process.exitCode = 1
}
