import {useWindowDimensions} from 'react-native'
import {useT} from '@/core/language/useT'

/** A field below this width has room for one word only. */
const NARROW_FIELD = 210
const ICON_AND_PADDING = 42
const MEAN_LETTER = 6

/**
 * The hint if it fits, else the one word "Search": a field cuts its placeholder off in the middle of a letter, without dots.
 * `beside` is what the rest of the field's row takes of the window's width.
 */
export function useSearchHint(hint: string, beside: number) {
  const t = useT()
  const {width, fontScale} = useWindowDimensions()
  const needed = Math.max(NARROW_FIELD, ICON_AND_PADDING + hint.length * MEAN_LETTER * fontScale)
  return width - beside >= needed ? hint : t('common.searchPlaceholder')
}
