import {Redirect} from 'expo-router'
import {Tabs} from 'expo-router/js-tabs'
import {useAuthStore} from '@/core/identity/authStore'
import {AboveTabBar} from '@/shell/navigation/bar/AboveTabBar'
import {CustomTabBar} from '@/shell/navigation/bar/CustomTabBar'
import {ScreenLayout} from './ScreenLayout'

export function TabsLayout() {
  const isAuthenticated = useAuthStore(state => state.isAuthenticated)
  if (!isAuthenticated) return <Redirect href="/login" />
  return (
    <Tabs
      initialRouteName="home"
      // From a module that was opened on More, Back leads to More.
      backBehavior="history"
      screenOptions={{headerShown: false}}
      screenLayout={({children}) => (
        <AboveTabBar>
          <ScreenLayout>{children}</ScreenLayout>
        </AboveTabBar>
      )}
      tabBar={props => <CustomTabBar {...props} />}
    />
  )
}
