export {SettingsScreen as default} from '@/shell/account/SettingsScreen'
