import {useWindowDimensions} from 'react-native'
import {useT} from '@/core/language/useT'

const ICON_AND_PADDING = 42
const MEAN_LETTER = 6
const CHINESE_LETTER = 13
const CHINESE = /[\u3000-\u9fff\uff00-\uffef]/g

function widthOf(text: string) {
  const chinese = text.match(CHINESE)?.length ?? 0
  return chinese * CHINESE_LETTER + (text.length - chinese) * MEAN_LETTER
}

/**
 * The hint if it fits, else the one word "Search": a field cuts its placeholder off in the middle of a letter, without dots.
 * `beside` is what the rest of the field's row takes of the window's width.
 */
export function useSearchHint(hint: string, beside: number) {
  const t = useT()
  const {width, fontScale} = useWindowDimensions()
  const needed = ICON_AND_PADDING + widthOf(hint) * fontScale
  return width - beside >= needed ? hint : t('common.searchPlaceholder')
}
