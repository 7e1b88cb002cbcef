import type {ReactNode} from 'react'
import {DrawingNet} from '@/design/layers/DrawingNet'
import {PageLayers} from '@/design/layers/PageLayers'
import {DvDetailPage} from '@/design/pages/DvDetailPage'

/** What every navigator puts round each of its screens, so that one which fails to draw takes no other with it. */
export function ScreenLayout({children}: {children: ReactNode}) {
  return (
    <PageLayers>
      <DrawingNet scope="screen.draw" frame={notice => <DvDetailPage title="" error errorContent={notice} />}>
        {children}
      </DrawingNet>
    </PageLayers>
  )
}
