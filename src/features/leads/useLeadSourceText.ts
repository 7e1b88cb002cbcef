import {useRuntimeText} from '@/core/language/useT'

/** Where a lead came from, in words; a source without a text stays as it is stored. */
export function useLeadSourceText(source?: string | null) {
  const text = useRuntimeText()
  return source && text(`leads.source.${source}`, source)
}
