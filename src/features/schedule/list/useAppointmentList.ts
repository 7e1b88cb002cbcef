import {usePagedList} from '@/entity/list/usePagedList'
import {listAppointments, type AppointmentListQuery} from '@/features/schedule/appointmentService'

export const useAppointmentList = (query: Omit<AppointmentListQuery, 'page' | 'pageSize'>) =>
  usePagedList(query, (page, pageSize, options) => listAppointments({...query, page, pageSize}, options), {
    entity: 'appointments',
    keepRows: true,
  })
