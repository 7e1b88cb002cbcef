import {LaterScreen} from '@/shell/navigation/LaterScreen'

export default function CheckinBoardScreen() {
  return <LaterScreen title="more.moduleItems.checkinBoard" />
}
