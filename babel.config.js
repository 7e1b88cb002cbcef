module.exports = {
  presets: ['babel-preset-expo'],
  // Takes each control from its own file: the library's index would bring all of them along.
  plugins: ['react-native-paper/babel'],
}
