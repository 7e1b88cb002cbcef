import {DefaultTheme, Stack, ThemeProvider} from 'expo-router'
import {useAuthStore} from '@/core/identity/authStore'
import {useColors} from '@/design/theme/useColors'
import {ScreenLayout} from './ScreenLayout'

type Animation = 'slide_from_right' | 'slide_from_bottom' | 'fade'

/** Every screen that needs a sign-in, and how it enters if not as the phone's screens do. */
export const SIGNED_IN_SCREENS: [name: string, animation?: Animation][] = [
  ['(tabs)'],
  ['profile/index', 'slide_from_right'],
  ['settings/index', 'slide_from_right'],
  ['settings/nav-layout', 'slide_from_right'],
  ['map/route', 'slide_from_right'],
  ['map/distribution', 'slide_from_right'],
  ['map/checkin-board', 'slide_from_right'],
  ['recordings', 'slide_from_right'],
  ['search', 'slide_from_right'],
  ['sales-report', 'slide_from_right'],
  ['voice-recorder', 'slide_from_bottom'],
  ['voice-processing', 'fade'],
  ['voice-confirm/[id]', 'slide_from_bottom'],
  ['customers/[id]'],
  ['leads/[id]'],
  ['opportunities/[id]'],
  ['approvals/[id]'],
  ['contracts/[id]'],
  ['orders/[id]'],
  ['quotes/[id]'],
  ['revisits/[id]'],
  ['schedule/[id]'],
  ['partners/[id]'],
  ['dispatch/[id]'],
  ['my-dispatch/[id]'],
  ['whatsapp/[id]'],
  ['whatsapp/card/[id]'],
  ['whatsapp/channels'],
  ['inbox/social/[id]'],
  ['inbox/social/card/[id]'],
  ['inbox/comment/[id]'],
  ['inbox/comment/card/[id]'],
  ['dashboard/index'],
  ['dev/boot-preview'],
  ['dev/native-poc'],
  ['dev/track-log'],
]

/**
 * The screens of the app. Whoever is not signed in has only the start, sign-in and registration screens: any other
 * address leads to the start and from there to the sign-in screen, and signing out leaves no screen of the last person.
 */
export function RootStack() {
  const isAuthenticated = useAuthStore(state => state.isAuthenticated)
  const {bgPage} = useColors()
  // Behind the screens, tabs included, the router would paint its own light grey, in the dark too.
  const theme = {...DefaultTheme, colors: {...DefaultTheme.colors, background: bgPage}}
  return (
    <ThemeProvider value={theme}>
      <Stack screenOptions={{headerShown: false}} screenLayout={({children}) => <ScreenLayout>{children}</ScreenLayout>}>
        <Stack.Screen name="index" />
        <Stack.Screen name="login" options={{animation: 'fade'}} />
        <Stack.Screen name="register" options={{animation: 'slide_from_right'}} />
        <Stack.Protected guard={isAuthenticated}>
          {SIGNED_IN_SCREENS.map(([name, animation]) => (
            <Stack.Screen key={name} name={name} options={{animation}} />
          ))}
        </Stack.Protected>
      </Stack>
    </ThemeProvider>
  )
}
