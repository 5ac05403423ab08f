import { createHash } from 'node:crypto'
import { join } from 'node:path'
import { editFile } from './editFile'

export const xcodeProject = (project: string) => join(project, 'App/App.xcodeproj/project.pbxproj')

const FILE_TYPES = { Sources: 'sourcecode.swift', Resources: 'text.xml' }

/** Xcode knows each object by 24 hexadecimal digits. */
const objectId = (name: string) => createHash('sha256').update(name).digest('hex').slice(0, 24).toUpperCase()

/** Has Xcode compile, or pack, a file that lies beside the app delegate. */
export function addToTarget(project: string, name: string, phase: keyof typeof FILE_TYPES): void {
  const file = `${objectId(name)} /* ${name} */`
  const use = `${objectId(phase + name)} /* ${name} in ${phase} */`
  const reference = `isa = PBXFileReference; lastKnownFileType = ${FILE_TYPES[phase]}; path = ${name};`
  editFile(xcodeProject(project), [
    [/\/\* Begin PBXBuildFile section \*\//, `$&\n\t\t${use} = {isa = PBXBuildFile; fileRef = ${file}; };`],
    [
      /\/\* Begin PBXFileReference section \*\//,
      `$&\n\t\t${file} = {${reference} sourceTree = "<group>"; };`,
    ],
    [/\/\* AppDelegate\.swift \*\/,/, `$&\n\t\t\t\t${file},`],
    [new RegExp(`isa = PBX${phase}BuildPhase;[^]*?files = \\(`), `$&\n\t\t\t\t${use},`],
  ])
}

/** Sets a value for both the debug build and the release of the app. */
export function addBuildSetting(project: string, name: string, value: string): void {
  editFile(xcodeProject(project), [[/INFOPLIST_FILE = .*;/g, `$&\n\t\t\t\t${name} = ${value};`]])
}
