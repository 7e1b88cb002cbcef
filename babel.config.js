const {mappings} = require('react-native-paper/lib/mappings.json')

// The plugin takes each control from its own file, or the library's index would bring all of them along.
// Its list lacks the two themes.
mappings.MD3LightTheme = {path: 'lib/module/styles/themes/v3/LightTheme', name: 'MD3LightTheme'}
mappings.MD3DarkTheme = {path: 'lib/module/styles/themes/v3/DarkTheme', name: 'MD3DarkTheme'}

module.exports = api => {
  const isWeb = api.caller(caller => caller?.platform === 'web')
  return {
    // Animations carry their code along as text for the phone's second thread; a browser has none.
    presets: [['babel-preset-expo', {worklets: !isWeb}]],
    plugins: ['react-native-paper/babel', isWeb && ['react-native-worklets/plugin', {omitNativeOnlyData: true}]].filter(Boolean),
  }
}
