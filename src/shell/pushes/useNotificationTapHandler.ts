import {useEffect} from 'react'
import {pushes} from '@/platform/device/pushes'
import {openRoute} from '@/shell/links/openRoute'
import {resolvePushRoute, type PushPayload} from './resolvePushRoute'

/** Opens what a tapped message names. */
export function useNotificationTapHandler() {
  useEffect(() => pushes.listen(data => openRoute(resolvePushRoute(data as PushPayload))), [])
}
