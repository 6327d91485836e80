const { withAndroidManifest, withAppBuildGradle } = require('expo/config-plugins');

// The keys of the outside services come from the same variables that the app itself reads.
const {
  EXPO_PUBLIC_AMAP_ANDROID_KEY: mapAndroidKey = 'development',
  EXPO_PUBLIC_AMAP_IOS_KEY: mapIosKey = 'development',
  EXPO_PUBLIC_JPUSH_APP_KEY: pushKey = '',
  EXPO_PUBLIC_WECHAT_APP_ID: wechatAppId,
  EXPO_PUBLIC_UNIVERSAL_LINK: universalLink,
} = process.env;

/** The push service's Android part doesn't build without these values. */
const withPushKeys = (config) =>
  withAppBuildGradle(config, (project) => {
    const values = `JPUSH_PKGNAME: "${config.android.package}", JPUSH_APPKEY: "${pushKey}", JPUSH_CHANNEL: "dev"`;
    const { modResults } = project;
    if (!modResults.contents.includes('JPUSH_APPKEY'))
      modResults.contents = modResults.contents.replace(
        /defaultConfig {/,
        `$&\n        manifestPlaceholders = [${values}]`,
      );
    if (!modResults.contents.includes(values))
      throw new Error('The phone project\'s template has no "defaultConfig".');
    return project;
  });

/** Android tells only whether those apps are installed that the app names. */
const withNavigationApps = (config) =>
  withAndroidManifest(config, (project) => {
    const { manifest } = project.modResults;
    const links = ['amapuri', 'qqmap'].map((scheme) => ({
      action: [{ $: { 'android:name': 'android.intent.action.VIEW' } }],
      data: [{ $: { 'android:scheme': scheme } }],
    }));
    manifest.queries = [...(manifest.queries ?? []), { intent: links }];
    return project;
  });

/** What app.json can't hold of the phone projects' settings. */
module.exports = ({ config }) => ({
  ...config,
  ios: {
    ...config.ios,
    // WeChat returns to the app by these.
    scheme: wechatAppId,
    associatedDomains: universalLink && [`applinks:${new URL(universalLink).host}`],
  },
  plugins: [
    ...config.plugins,
    [
      'expo-gaode-map',
      { androidKey: mapAndroidKey, iosKey: mapIosKey, locationDescription: '用于查找附近的活动' },
    ],
    withPushKeys,
    withNavigationApps,
    './plugins/push',
    './plugins/simulator',
  ],
});
