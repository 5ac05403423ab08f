import type { LoadOptions } from './loadOptions'
import { useResource, type Resource } from './useResource'

/**
 * The entries of a form that begins with a stored record. Draw it in a `LoadState`, so that nobody types before
 * the record is there, and let the write that saves it `needs` it. For a new record, `load` gives a blank form.
 * A later load renews the entries only as long as they are untouched.
 */
export function useEditForm<Entries extends object>(
  load: () => Entries | Promise<Entries>,
  options?: LoadOptions,
): Resource<Entries> {
  let asLoaded = ''
  let newest = 0
  const form: Resource<Entries> = useResource(async () => {
    const turn = ++newest
    const fresh = await load()
    // The resource drops an outdated reply, which so must not count as what the form began with.
    if (turn !== newest) return fresh
    const [typed, stored] = [JSON.stringify(form.data), JSON.stringify(fresh)]
    // Entries that are stored by now were saved, and count as untouched again.
    if (form.data && typed !== asLoaded && typed !== stored) return form.data
    asLoaded = stored
    return fresh
  }, options)
  return form
}
