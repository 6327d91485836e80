const { withAppDelegate, withDangerousMod, withMainApplication } = require('expo/config-plugins');
const { readFileSync, writeFileSync } = require('node:fs');

/** Puts lines before the one line that has the text; a template that changed must not pass unseen. */
function insertBefore(contents, text, lines) {
  if (contents.includes(lines)) return contents;
  if (contents.split(text).length !== 2)
    throw new Error(`The phone project's template has no single "${text}".`);
  return contents.replace(text, () => `${lines}\n${text}`);
}

const launched = '    return super.application(application, didFinishLaunchingWithOptions: launchOptions)';
const notificationsTaken = '    UNUserNotificationCenter.current().delegate = self';
const tokenHandedOn = `  override func application(
    _ application: UIApplication,
    didRegisterForRemoteNotificationsWithDeviceToken deviceToken: Data
  ) {
    JPUSHService.registerDeviceToken(deviceToken)
    super.application(application, didRegisterForRemoteNotificationsWithDeviceToken: deviceToken)
  }
`;
/** The push library speaks to the app delegate, and ends the app where the delegate lacks a method. */
const listener = `extension AppDelegate: UNUserNotificationCenterDelegate, JPUSHRegisterDelegate {
  // Until the push service runs: a tap on a notification may be what starts the app.
  func userNotificationCenter(
    _ center: UNUserNotificationCenter,
    didReceive response: UNNotificationResponse,
    withCompletionHandler completionHandler: @escaping () -> Void
  ) {
    let userInfo = response.notification.request.content.userInfo
    RCTJPushEventQueue.sharedInstance()._notificationQueue?.insert(userInfo, at: 0)
    completionHandler()
  }

  func jpushNotificationCenter(
    _ center: UNUserNotificationCenter,
    willPresent notification: UNNotification,
    withCompletionHandler completionHandler: @escaping (Int) -> Void
  ) {
    JPUSHService.handleRemoteNotification(notification.request.content.userInfo)
    let options: UNNotificationPresentationOptions = [.banner, .list, .sound, .badge]
    completionHandler(Int(options.rawValue))
  }

  func jpushNotificationCenter(
    _ center: UNUserNotificationCenter,
    didReceive response: UNNotificationResponse,
    withCompletionHandler completionHandler: @escaping () -> Void
  ) {
    let userInfo = response.notification.request.content.userInfo
    JPUSHService.handleRemoteNotification(userInfo)
    NotificationCenter.default.post(name: Notification.Name("J_APNS_NOTIFICATION_OPENED_EVENT"), object: userInfo)
    completionHandler()
  }

  func jpushNotificationCenter(_ center: UNUserNotificationCenter, openSettingsFor notification: UNNotification?) {}

  func jpushNotificationAuthorization(_ status: JPAuthorizationStatus, withInfo info: [AnyHashable: Any]?) {}

  @objc func networkDidReceiveMessage(_ notification: Notification) {}
}
`;

const withDelegate = (config) =>
  withAppDelegate(config, (project) => {
    const { modResults } = project;
    modResults.contents = [
      ['import React\n', 'import UserNotifications'],
      [launched, notificationsTaken],
      ['  // Linking API', tokenHandedOn],
      ['class ReactNativeDelegate:', listener],
    ].reduce((contents, [text, lines]) => insertBefore(contents, text, lines), modResults.contents);
    return project;
  });

/** What Swift sees of the library. */
const withHeader = (config) =>
  withDangerousMod(config, [
    'ios',
    (project) => {
      const { platformProjectRoot, projectName } = project.modRequest;
      const path = `${platformProjectRoot}/${projectName}/${projectName}-Bridging-Header.h`;
      const header = readFileSync(path, 'utf8');
      if (!header.includes('JPUSHService'))
        writeFileSync(path, `${header}#import <JPUSHService.h>\n#import <RCTJPushEventQueue.h>\n`);
      return project;
    },
  ]);

/** So that the library knows whether a tap on a notification must bring the app to the front. */
const withLifecycle = (config) =>
  withMainApplication(config, (project) => {
    project.modResults.contents = insertBefore(
      project.modResults.contents,
      '    ApplicationLifecycleDispatcher.onApplicationCreate(this)',
      '    cn.jiguang.plugins.push.JPushModule.registerActivityLifecycle(this)',
    );
    return project;
  });

/** The lines that the push library needs in the phone projects; it brings no plugin of its own. */
module.exports = (config) => withLifecycle(withHeader(withDelegate(config)));
