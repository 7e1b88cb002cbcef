const {AndroidConfig, CodeGenerator, withAndroidManifest, withMainApplication} = require('expo/config-plugins')

const VIEW = 'android.intent.action.VIEW'

/** app.json, and what can't be said there. */
module.exports = ({config}) => {
  const blockedPermissions = [...config.android.blockedPermissions, ...unusedPermissions()]
  const android = {...config.android, blockedPermissions, intentFilters: ownLinks()}
  return withFirstDirection(withContactApps({...config, android}))
}

/** Only the developers' page of device checks asks for contacts and calendars; `npm run phone` leaves them in. */
const unusedPermissions = () =>
  process.env.DEVICE_CHECKS
    ? []
    : ['READ_CONTACTS', 'WRITE_CONTACTS', 'READ_CALENDAR', 'WRITE_CALENDAR'].map(name => `android.permission.${name}`)

/** Links to the API's host open the app. The host confirms that in its /.well-known/assetlinks.json. */
function ownLinks() {
  const host = process.env.EXPO_PUBLIC_API_HOST?.trim().replace(/:\d+$/, '')
  const data = ['https', 'http'].map(scheme => ({scheme, host}))
  return host ? [{action: 'VIEW', autoVerify: true, data, category: ['BROWSABLE', 'DEFAULT']}] : []
}

/** Android tells only an app that says so whether the phone can dial a number or write a mail. */
function withContactApps(config) {
  return withAndroidManifest(config, changed => {
    const intentOf = scheme => ({action: [{$: {'android:name': VIEW}}], data: [{$: {'android:scheme': scheme}}]})
    changed.modResults.manifest.queries.push({intent: ['tel', 'mailto'].map(intentOf)})
    return changed
  })
}

const FIRST_DIRECTION = `\
    val directions = getSharedPreferences("com.facebook.react.modules.i18nmanager.I18nUtil", MODE_PRIVATE)
    if (!directions.contains("RCTI18nUtil_forceRTL")) {
      I18nUtil.instance.forceRTL(this, resources.configuration.locales[0].language == "ar")
    }`

/**
 * The first start on an Arabic phone runs from the right; later the app asks for its direction itself. React Native 0.86
 * would decide by the first of all languages that Android knows, which is Afrikaans: this can go when that is mended.
 */
function withFirstDirection(config) {
  return withMainApplication(config, changed => {
    const {addImports} = AndroidConfig.CodeMod
    const src = addImports(changed.modResults.contents, ['com.facebook.react.modules.i18nmanager.I18nUtil'], false)
    changed.modResults.contents = CodeGenerator.mergeContents({
      src,
      tag: 'first-direction',
      anchor: /super\.onCreate\(\)/,
      offset: 1,
      comment: '    //',
      newSrc: FIRST_DIRECTION,
    }).contents
    return changed
  })
}
