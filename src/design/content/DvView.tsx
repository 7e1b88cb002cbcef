import {DvSurface} from './DvSurface'

/** The second name of DvSurface, for screens that only need a page background. */
export const DvView = DvSurface
