import type {ReactNode} from 'react'
import {PageFrame} from '@/design/pages/PageFrame'
import {MapNotConfigured} from '@/maps/host/MapNotConfigured'
import {MAPS_KEY} from '@/maps/host/mapSettings'

/** The frame of a map screen. Without a key its body isn't mounted, and so asks for nothing. */
export function MapFrame({title, children}: {title: string; children: ReactNode}) {
  return <PageFrame title={title}>{MAPS_KEY ? children : <MapNotConfigured />}</PageFrame>
}
