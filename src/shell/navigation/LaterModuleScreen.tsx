import type {TextKey} from '@/core/i18n'
import {LaterScreen} from './LaterScreen'

/** The same plain page for a module of the bottom bar. */
export function LaterModuleScreen({title}: {title: TextKey}) {
  return <LaterScreen title={title} />
}
