export {NotificationsTab as default} from '@/features/home/notifications/NotificationsTab'
