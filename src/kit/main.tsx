import {branded, language, scheme} from './pageAddress'
import '@expo/metro-runtime'
import {registerRootComponent} from 'expo'
import {ExpoRoot} from 'expo-router'
import {i18n, type Language} from '@/core/language/i18n'
import {useThemeStore} from '@/core/device/themeStore'
import {KitLayout} from './KitLayout'
import {KitPage} from './KitPage'
import {StagePage} from '@/kit/stages/StagePage'

// The page templates need a router round them, so the kit is a small app of its own.
const routes: Record<string, {default: () => React.ReactNode}> = {
  './_layout.tsx': {default: KitLayout},
  './index.tsx': {default: KitPage},
  './[stage].tsx': {default: StagePage},
}
const context = Object.assign((id: string) => routes[id], {
  keys: () => Object.keys(routes),
  resolve: (id: string) => id,
  id: 'kit',
})

const GREEN = {
  primary: '#0F766E',
  primaryHover: '#115E59',
  primaryLight: '#5EEAD4',
  primaryText: '#FFFFFF',
  infoText: '#115E59',
  infoBg: '#F0FDFA',
}

// The app's screens scroll inside the window; this page is one long sheet that a picture can hold whole.
function letPageGrow() {
  const style = document.createElement('style')
  style.textContent = 'html, body, #root {height: auto; min-height: 100%} body {overflow: visible}'
  document.head.append(style)
}

async function start() {
  if (document.location.pathname === '/') letPageGrow()
  const {setMode, setBrandTheme} = useThemeStore.getState()
  setMode(scheme)
  if (branded) setBrandTheme({light: GREEN, dark: {...GREEN, primary: '#2DD4BF', infoBg: '#134E4A'}})
  await i18n.changeLanguage(language as Language)
  registerRootComponent(() => <ExpoRoot context={context} />)
}

void start()
