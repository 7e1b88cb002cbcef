const {AndroidConfig, CodeGenerator, withAndroidManifest, withMainApplication} = require('expo/config-plugins')

const VIEW = 'android.intent.action.VIEW'

/** app.json, and what can't be said there. */
module.exports = ({config}) => {
  const blockedPermissions = [...config.android.blockedPermissions, ...unusedPermissions()]
  const android = {...config.android, blockedPermissions, intentFilters: ownLinks()}
  return withBodiesSentOnce(withFirstDirection(withContactApps({...config, android})))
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

/**
 * The first start on an Arabic phone runs from the right; later the app asks for its direction itself. React Native 0.86
 * would decide by the first of all languages that Android knows, which is Afrikaans: this can go when that is mended.
 */
const withFirstDirection = config =>
  withStartCode(config, {
    tag: 'first-direction',
    imports: ['com.facebook.react.modules.i18nmanager.I18nUtil'],
    code: `\
    val directions = getSharedPreferences("com.facebook.react.modules.i18nmanager.I18nUtil", MODE_PRIVATE)
    if (!directions.contains("RCTI18nUtil_forceRTL")) {
      I18nUtil.instance.forceRTL(this, resources.configuration.locales[0].language == "ar")
    }`,
  })

/**
 * When a connection dies before the answer, OkHttp sends the request again by itself, and one tap makes two records.
 * Here it may do so only where the server had closed the connection before: otherwise the app hears of the failure.
 * OkHttp itself looks for that only after 10 idle seconds, and many servers close after 5. With HTTP/2 it knows at once.
 */
const withBodiesSentOnce = config =>
  withStartCode(config, {
    tag: 'bodies-sent-once',
    imports: [
      'com.facebook.react.modules.network.NetworkingModule',
      'java.io.IOException',
      'java.net.SocketTimeoutException',
      'okhttp3.Protocol',
      'okhttp3.RequestBody',
      'okio.BufferedSink',
    ],
    code: `\
    // Runs for each request.
    NetworkingModule.setCustomClientBuilder { client ->
      var wasOpen = true
      client.addInterceptor { chain ->
        val request = chain.request()
        val body = request.body?.let {
          object : RequestBody() {
            override fun contentType() = it.contentType()
            override fun contentLength() = it.contentLength()
            override fun writeTo(sink: BufferedSink) {
              // Fails at once on the closed one, before a file that can be read only once is begun.
              if (!wasOpen) sink.flush()
              it.writeTo(sink)
            }
            override fun isOneShot() = wasOpen
          }
        }
        chain.proceed(request.newBuilder().method(request.method, body).build())
      }
      client.addNetworkInterceptor { chain ->
        val connection = chain.connection()!!
        if (chain.request().body != null && connection.protocol() == Protocol.HTTP_1_1) {
          val socket = connection.socket()
          wasOpen = try {
            socket.soTimeout = 1
            // Some versions of Android read nothing where only a session ticket has come.
            socket.getInputStream().read(ByteArray(1)) == 0
          } catch (e: IOException) {
            e is SocketTimeoutException
          }
          if (wasOpen) socket.soTimeout = chain.readTimeoutMillis() else socket.close()
        }
        chain.proceed(chain.request())
      }
    }`,
  })

/** Has the Android app run `code` as it starts, before React Native does. */
function withStartCode(config, {tag, imports, code}) {
  return withMainApplication(config, changed => {
    changed.modResults.contents = CodeGenerator.mergeContents({
      src: AndroidConfig.CodeMod.addImports(changed.modResults.contents, imports, false),
      tag,
      anchor: /super\.onCreate\(\)/,
      offset: 1,
      comment: '    //',
      newSrc: code,
    }).contents
    return changed
  })
}
