import type {TextKey} from '@/core/language/i18n'
import {LaterScreen} from './LaterScreen'
import {useModuleNavBack} from './useModuleNavBack'

/** The same plain page for a module among the tabs. */
export function LaterModuleScreen({title}: {title: TextKey}) {
  return <LaterScreen title={title} {...useModuleNavBack()} />
}
