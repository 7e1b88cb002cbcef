const {readdirSync, readFileSync} = require('node:fs')
const {join} = require('node:path')
const expo = require('eslint-config-expo/flat')
const importAddress = require('./scripts/lint/importAddress')
const memoReason = require('./scripts/lint/memoReason')

/** The floors of the house, lowest first: an import goes down or stays on its floor. */
const FLOORS = [['platform', 'locales'], ['core'], ['design'], ['entity'], ['maps', 'shell'], ['features'], ['app']]

/** What the floors between the kit and the features may use of a feature: badge counts, configuration, lookups. */
const SERVICES_AND_STORES = ['**/*Service.ts', '**/*Store.ts']

const floorZones = FLOORS.flatMap((floor, height) =>
  FLOORS.slice(height + 1).flat().map(above => ({
    target: floor.map(name => `./src/${name}/**/*`),
    from: `./src/${above}/**/*`,
    except: above === 'features' && height >= 3 ? SERVICES_AND_STORES : [],
    message: `${floor.join(' and ')} may not use ${above}: turn the call round, or move the piece down.`,
  })),
)

const zones = [
  ...floorZones,
  {target: FLOORS.flat().map(name => `./src/${name}/**/*`), from: './src/kit/**/*', message: 'The page of the kit is no part of the app.'},
  {target: './src/platform/**/*', from: './src/locales/**/*', message: 'platform uses nothing of ours.'},
  {target: SERVICES_AND_STORES.map(files => `./src/${files}`), from: './src/**/*.tsx', message: 'Services and stores draw nothing.'},
  {target: './src/**/*', from: ['./sample-server/**/*', './test/**/*', './e2e/**/*'], message: 'The app stands without its tests.'},
]

const TAB_ROUTES = join(__dirname, 'src/app/(tabs)')

/** A "…Tab" is a screen only if a route file opens it; the others are panes of some page. */
const TAB_SCREENS = readdirSync(TAB_ROUTES, {recursive: true})
  .filter(file => file.endsWith('.tsx'))
  .flatMap(file => readFileSync(join(TAB_ROUTES, file), 'utf8').match(/(?<=\/)\w+Tab(?=')/g) ?? [])

const SCREENS = `/(${['\\w+Screen', ...TAB_SCREENS].join('|')})$`

const restrictedImports = ({inDesign = false, inRoute = false} = {}) => ({
  paths: [
    {name: '@expo/vector-icons', message: 'It brings 19 fonts along: use DvIcon.'},
    !inDesign && {name: 'react-native', importNames: ['Text', 'TextInput', 'Button'], message: 'Use DvText, DvInput or DvPlainInput, DvButton.'},
  ].filter(Boolean),
  patterns: [
    !inDesign && {group: ['react-native-paper', 'react-native-paper/*'], message: 'Only src/design knows the control library.'},
    !inRoute && {regex: SCREENS, message: 'Only route files import a screen: go there by its path.'},
  ].filter(Boolean),
})

const SIDES = '/^((margin|padding)(Left|Right)|border(Left|Right)(Width|Color)|border(Top|Bottom)(Left|Right)Radius)$/'
const IN_STYLES = ':matches(CallExpression[callee.object.name="StyleSheet"], JSXAttribute[name.name=/[sS]tyle$/])'
const ICON_ONLY_BUTTON = [
  'JSXElement[openingElement.name.name=/^(Pressable|Touchable)/]',
  ':has(JSXElement[openingElement.name.name=/[iI]con/])',
  ':not(:has(JSXElement[openingElement.name.name!=/[iI]con|View$|^Pressable|^Touchable/]))',
  ':not(:has(JSXElement > JSXExpressionContainer > :matches(Identifier, MemberExpression, CallExpression)))',
  ' > JSXOpeningElement:not(:has(:matches(JSXSpreadAttribute, JSXAttribute[name.name=/^(accessibilityLabel|aria-label)$/])))',
].join('')

const UNHEARD = [
  'JSXOpeningElement[name.name=/^(Switch|ActivityIndicator)$/] > JSXAttribute[name.name="aria-label"]',
  'JSXOpeningElement[name.name=/Text$/] > JSXAttribute[name.name="aria-live"]',
].join()

const restrictedSyntax = [
  {selector: `ObjectExpression > Property[key.name=${SIDES}]`, message: 'Arabic runs the other way: write Start and End.'},
  {selector: `${IN_STYLES} Property[key.name=/^(left|right)$/]`, message: 'Arabic runs the other way: write start and end.'},
  {selector: 'Property[key.name="textAlign"] Literal[value=/^(left|right)$/]', message: 'Arabic runs the other way: leave textAlign out.'},
  {selector: ICON_ONLY_BUTTON, message: 'A button that is only an icon needs an accessibilityLabel: use DvIconButton.'},
  {selector: UNHEARD, message: 'Android passes this on for a View alone: write accessibilityLabel or accessibilityLiveRegion.'},
]

const RE_EXPORT = {selector: 'ExportAllDeclaration, ExportNamedDeclaration[source]', message: 'Import each piece from its own file.'}
const ANIMATED_TEXT = {selector: 'JSXMemberExpression[object.name="Animated"][property.name="Text"]', message: 'Use DvText in an Animated.View.'}

module.exports = [
  {ignores: ['node_modules', 'android', 'dist*', '.expo', '.cache', 'screens', 'test-results']},
  ...expo,
  {
    settings: {'import/ignore': ['node_modules'], 'import/resolver': {typescript: {project: './tsconfig.json'}}},
    rules: {
      // The compiler of the types finds these, and quicker.
      'import/namespace': 'off',
      'import/no-unresolved': 'off',
      'import/no-cycle': ['error', {ignoreExternal: true}],
    },
  },
  {
    files: ['**/*.ts', '**/*.tsx'],
    rules: {
      '@typescript-eslint/no-explicit-any': 'error',
      '@typescript-eslint/no-unused-vars': ['error', {args: 'after-used', argsIgnorePattern: '^_', ignoreRestSiblings: true}],
    },
  },
  {
    files: ['src/**'],
    plugins: {house: {rules: {'import-address': importAddress, 'memo-reason': memoReason}}},
    rules: {
      'house/import-address': 'error',
      'house/memo-reason': 'error',
      // What the React Compiler cannot read it leaves as it is, without a word, and all below it is drawn again and again.
      'react-hooks/hooks': 'error',
      'react-hooks/todo': 'error',
      'react-hooks/rule-suppression': 'error',
      'no-restricted-imports': ['error', restrictedImports()],
      'no-restricted-syntax': ['error', ...restrictedSyntax, RE_EXPORT, ANIMATED_TEXT],
    },
  },
  {files: ['src/design/**'], rules: {'no-restricted-imports': ['error', restrictedImports({inDesign: true})]}},
  {
    files: ['src/app/**'],
    rules: {
      'no-restricted-imports': ['error', restrictedImports({inRoute: true})],
      'no-restricted-syntax': ['error', ...restrictedSyntax, ANIMATED_TEXT],
    },
  },
  // The one place that turns start and end into sides.
  {files: ['src/core/language/useRTL.ts'], rules: {'no-restricted-syntax': 'off'}},
  {files: ['src/**/*.test.*', 'test/**'], rules: {'no-restricted-imports': 'off', '@typescript-eslint/no-require-imports': 'off'}},
  {files: ['src/**'], ignores: ['src/**/*.test.*'], rules: {'import/no-restricted-paths': ['error', {zones}]}},
  // The runner's fixtures are handed over by a function called "use", and name what they need in a first parameter.
  {files: ['e2e/**'], rules: {'react-hooks/rules-of-hooks': 'off', 'no-empty-pattern': 'off'}},
  {files: ['scripts/**', '*.config.js'], languageOptions: {globals: {process: 'readonly', __dirname: 'readonly', setInterval: 'readonly', setTimeout: 'readonly', URL: 'readonly'}}},
]
