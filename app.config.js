const {withAndroidManifest} = require('expo/config-plugins')

const VIEW = 'android.intent.action.VIEW'

/** app.json, and what can't be said there. */
module.exports = ({config}) => withDialler({...config, android: {...config.android, intentFilters: ownLinks()}})

/** Links to the API's host open the app. The host confirms that in its /.well-known/assetlinks.json. */
function ownLinks() {
  const host = process.env.EXPO_PUBLIC_API_HOST?.trim().replace(/:\d+$/, '')
  const data = ['https', 'http'].map(scheme => ({scheme, host}))
  return host ? [{action: 'VIEW', autoVerify: true, data, category: ['BROWSABLE', 'DEFAULT']}] : []
}

/** Android tells only an app that says so whether the phone can dial a number. */
function withDialler(config) {
  return withAndroidManifest(config, changed => {
    const intent = {action: [{$: {'android:name': VIEW}}], data: [{$: {'android:scheme': 'tel'}}]}
    changed.modResults.manifest.queries.push({intent: [intent]})
    return changed
  })
}
