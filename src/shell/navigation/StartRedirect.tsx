import {Redirect} from 'expo-router'
import {useAuthStore} from '@/core/authStore'
import {reloadedOnCustomers} from '@/platform/startAddress'

export function StartRedirect() {
  const isAuthenticated = useAuthStore(state => state.isAuthenticated)
  if (!isAuthenticated) return <Redirect href="/login" />
  return <Redirect href={reloadedOnCustomers() ? '/(tabs)' : '/(tabs)/home'} />
}
