const fs = require('node:fs')
const path = require('node:path')

const ROUTES = path.resolve(__dirname, '../src/app')

const nameOf = route => route.replace('(tabs)/', '').replace(/\/index$/, '').replaceAll('/', '-').replace('[id]', 'id')

/** Every screen with its address: "(tabs)/leads.tsx" is "leads", "customers/[id].tsx" is "customers-id". */
const screenRoutes = () =>
  fs
    .readdirSync(ROUTES, {recursive: true})
    .map(file => file.replaceAll('\\', '/'))
    .filter(file => /^[^_+]+\.tsx$/.test(file) && file !== 'index.tsx')
    .map(file => file.replace('.tsx', ''))
    // The address "/" is the start, which moves on.
    .map(route =>
      route === '(tabs)/index'
        ? {file: route, name: 'customers', path: '/(tabs)'}
        : {file: route, name: nameOf(route), path: `/${route.replace('(tabs)/', '').replace(/\/index$/, '')}`},
    )

module.exports = {screenRoutes}
