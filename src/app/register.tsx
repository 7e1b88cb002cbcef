import {LaterScreen} from '@/shell/navigation/LaterScreen'

export default function RegisterScreen() {
  return <LaterScreen title="auth.register" />
}
