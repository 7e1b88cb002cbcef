export {SettingsScreen as default} from '@/shell/account/settings/SettingsScreen'
