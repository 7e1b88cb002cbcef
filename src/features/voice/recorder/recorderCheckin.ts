import {createFieldCheckin} from '@/features/followups/checkin/useFieldCheckin'

/** The photo and position of the visit that is being recorded: they outlive the screen, as the recording does. */
export const recorderCheckin = createFieldCheckin()
