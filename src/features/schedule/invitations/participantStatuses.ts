import type {StatusTable} from '@/entity/status/statusTable'

export const PARTICIPANT_STATUSES: StatusTable = {
  textPrefix: 'schedule.participantStatus.',
  tones: {pending: 'warning', accepted: 'success', declined: 'neutral'},
}
