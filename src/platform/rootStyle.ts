/** Sets the declarations of a style text on the root, where popups inherit them as well as pages. */
export function applyRootStyle(text: string): void {
  for (const declaration of text.split(';')) {
    const [name, value] = declaration.split(':')
    if (name && value) document.documentElement.style.setProperty(name.trim(), value.trim())
  }
}
