import {LaterScreen} from '@/shell/navigation/LaterScreen'

export default function NativePocScreen() {
  return <LaterScreen title="nativePoc.title" />
}
