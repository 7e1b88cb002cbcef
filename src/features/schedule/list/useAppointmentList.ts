import {usePagedList} from '@/entity/list/usePagedList'
import {listAppointments, type AppointmentListQuery} from '@/features/schedule/appointmentService'

export const useAppointmentList = (query: Omit<AppointmentListQuery, 'page' | 'pageSize'>) =>
  usePagedList(query, (page, pageSize) => listAppointments({...query, page, pageSize}), {
    entity: 'appointments',
    keepRows: true,
  })
