const moduleNameMapper = {'^@/(.*)$': '<rootDir>/src/$1'}
const caller = {name: 'metro', bundler: 'metro', platform: 'android'}

/** `logic` runs in plain Node and is quick; `ui` draws components as on Android. */
module.exports = {
  testTimeout: 20_000,
  projects: [
    {
      displayName: 'logic',
      testEnvironment: 'node',
      testMatch: ['<rootDir>/{src,sample-server,scripts}/**/*.test.ts'],
      moduleNameMapper,
      setupFiles: ['<rootDir>/test/setupLogic.ts'],
      transform: {'\\.[jt]sx?$': ['babel-jest', {presets: ['babel-preset-expo'], caller}]},
    },
    {
      displayName: 'ui',
      preset: 'jest-expo/android',
      testMatch: ['<rootDir>/src/**/*.test.tsx'],
      moduleNameMapper,
      setupFiles: ['<rootDir>/test/setupUi.ts', 'react-native-gesture-handler/jestSetup'],
      setupFilesAfterEnv: ['<rootDir>/test/setupPatience.ts'],
    },
  ],
}
