import {configure} from '@testing-library/react-native'

/** A busy machine draws late; what never comes still fails. */
configure({asyncUtilTimeout: 5000})
