export {CheckinBoardScreen as default} from '@/maps/board/CheckinBoardScreen'
