const fs = require('node:fs')
const {getDefaultConfig} = require('expo/metro-config')

const config = getDefaultConfig(__dirname)

// The bundler writes app.json and the values of EXPO_PUBLIC_… into the code and keeps that code: builds with other
// values, or with other settings of the compiler, need their own.
const values = Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'))
const settings = ['app.json', 'babel.config.js'].map(file => fs.readFileSync(`${__dirname}/${file}`, 'utf8'))
config.cacheVersion = JSON.stringify([...settings, ...values.sort()])

// The control library brings the list of all 7000 Material icons along; the theme provider gives it our icons instead.
const {resolveRequest} = config.resolver
config.resolver.resolveRequest = (context, name, platform) =>
  name.endsWith('/MaterialCommunityIcons')
    ? {type: 'empty'}
    : (resolveRequest ?? context.resolveRequest)(context, name, platform)

// A module is evaluated when it is first used, so a start doesn't pay for screens that it doesn't show.
config.transformer.getTransformOptions = async () => ({
  transform: {experimentalImportSupport: true, inlineRequires: true},
})

module.exports = config
