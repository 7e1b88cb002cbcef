import {LaterScreen} from '@/shell/navigation/LaterScreen'

export default function GlobalSearchScreen() {
  return <LaterScreen title="search.title" />
}
