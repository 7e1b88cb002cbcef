import {defineConfig} from '@playwright/test'
import {findBrowser} from './scripts/prepare'

// Runs side by side don't clear each other's pictures; the workers take over the first process's choice.
process.env.TEST_RESULTS ??= `.cache/results-${process.pid}`

export default defineConfig({
  testDir: 'e2e',
  globalSetup: './e2e/globalSetup.ts',
  outputDir: process.env.TEST_RESULTS,
  fullyParallel: true,
  workers: process.env.CI ? 4 : '50%',
  forbidOnly: Boolean(process.env.CI),
  timeout: 60_000,
  // A machine that does much else is sometimes late; npm test tells how many tests needed the second try.
  retries: 1,
  expect: {timeout: 10_000},
  reporter: [['list']],
  use: {
    // Without a graphics card, imitating one takes more time than the app does.
    launchOptions: {executablePath: findBrowser(), args: ['--disable-gpu']},
    viewport: {width: 390, height: 844},
    hasTouch: true,
    locale: 'en-GB',
    timezoneId: 'Asia/Dubai',
    screenshot: 'only-on-failure',
    trace: 'on-first-retry',
  },
})
