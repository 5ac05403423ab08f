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
  const form: Resource<Entries> = useResource(async () => {
    const fresh = await load()
    if (form.data && JSON.stringify(form.data) !== asLoaded) return form.data
    asLoaded = JSON.stringify(fresh)
    return fresh
  }, options)
  return form
}
