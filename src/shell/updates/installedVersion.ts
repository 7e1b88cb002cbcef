import {packageInstaller} from '@/platform/updates/packageInstaller'

export const getCurrentVersionName = () => packageInstaller.installedVersion().name || '1.0.0'

/** The build number; a build that cannot be read counts as the first. */
export const getCurrentVersionCode = () => Number.parseInt(packageInstaller.installedVersion().build ?? '', 10) || 1
