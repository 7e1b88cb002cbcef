// `npm run kit` builds the page of the design kit instead of the app; the other branch is left out of each build.
if (process.env.EXPO_PUBLIC_KIT_PAGE) require('./src/kit/main')
else require('expo-router/entry')
