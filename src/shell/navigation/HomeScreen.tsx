import {Redirect} from 'expo-router'
import {useAuthStore} from '@/core/identity/authStore'
import {reloadedOnCustomers} from '@/platform/startAddress'

/** The start, "/", which only sends people on. */
export function HomeScreen() {
  const isAuthenticated = useAuthStore(state => state.isAuthenticated)
  if (!isAuthenticated) return <Redirect href="/login" />
  return <Redirect href={reloadedOnCustomers() ? '/(tabs)' : '/(tabs)/home'} />
}
