const { withPodfile } = require('expo/config-plugins');

/** AMap and WeChat have no code for the simulators of today's Macs; SIMULATOR=1 builds the app without them. */
module.exports = (config) =>
  withPodfile(config, (project) => {
    const { modResults } = project;
    modResults.contents = modResults.contents.replace(
      /use_expo_modules!$/m,
      "use_expo_modules!(exclude: ENV['SIMULATOR'] == '1' ? ['expo-gaode-map', 'expo-native-wechat'] : [])",
    );
    if (!modResults.contents.includes('SIMULATOR'))
      throw new Error('The phone project’s template has no line "use_expo_modules!".');
    return project;
  });
