// The native side of a phone, as the app's JavaScript meets it: the modules of React Native and of Expo, and the views.
// What no test needs an answer from exists and does nothing. All of this runs in the app's own realm, so that what it hands
// over is made of the app's own classes; `host` is the test's side.
(host) => {
  const isAndroid = host.platform === 'android';
  const nothing = () => {};
  const callable = {};
  const tell = (event, ...data) => callable.RCTDeviceEventEmitter().emit(event, ...data);

  Object.assign(globalThis, host.clock, {
    RN$Bridgeless: true,
    RN$registerCallableModule(name, make) {
      callable[name] = make;
    },
    RN$LegacyInterop_UIManager_getConstants: () => ({}),
    RN$LegacyInterop_UIManager_getConstantsForViewManager: () => null,
    __nativeComponentRegistry__hasComponent: () => false,
    HermesInternal: { hasPromise: () => true, enablePromiseRejectionTracker: nothing },
    nativeLoggingHook: (text, level) => level > 2 && host.onError(text),
  });
  // React hands its work to the phone's own scheduler.
  const schedule = (task) => {
    setTimeout(() => {
      const next = task.work?.(false);
      if (next) schedule(Object.assign(task, { work: next }));
    }, 0);
    return task;
  };
  globalThis.nativeRuntimeScheduler = {
    unstable_ImmediatePriority: 1,
    unstable_UserBlockingPriority: 2,
    unstable_NormalPriority: 3,
    unstable_LowPriority: 4,
    unstable_IdlePriority: 5,
    unstable_scheduleCallback: (_priority, work) => schedule({ work }),
    unstable_cancelCallback: (task) => void Object.assign(task, { work: undefined }),
    unstable_getCurrentPriorityLevel: () => 3,
    unstable_shouldYield: () => false,
    unstable_requestPaint: nothing,
    unstable_now: host.now,
  };
  // Node has these, the phones' engine doesn't.
  delete Array.prototype.toSorted;
  for (const name of ['FinalizationRegistry', 'SharedArrayBuffer', 'Atomics', 'WebAssembly'])
    delete globalThis[name];

  const screen = { width: 375, height: 812, scale: 3, fontScale: 1 };
  const pixels = { width: 1125, height: 2436, scale: 3, fontScale: 1, densityDpi: 480 };
  const constants = {
    PlatformConstants: {
      reactNativeVersion: { major: 0, minor: 85, patch: 3 },
      Version: 34,
      osVersion: '18.0',
      interfaceIdiom: 'phone',
    },
    DeviceInfo: {
      Dimensions: isAndroid
        ? { windowPhysicalPixels: pixels, screenPhysicalPixels: pixels }
        : { window: screen, screen },
    },
    SourceCode: { scriptURL: 'http://localhost:8081/index.bundle' },
    SettingsManager: { settings: {} },
    StatusBarManager: { HEIGHT: 24 },
    AppState: { initialAppState: 'active' },
  };

  /** What is written in no library can't be called on a phone, whatever the app makes of the failure. */
  const report = (owner, name) => host.onError(`${owner} has no ${name} on ${host.platform}.`);
  const asWritten = (source, own, owner = source) =>
    new Proxy(own, {
      get(_, key) {
        if (typeof key !== 'string' || key === 'getConstants') return own[key];
        if (host.declares(source, key)) return own[key] ?? nothing;
        return () => report(owner, key);
      },
    });

  const { kept } = host;
  const keyValueStores = {
    createMMKV({ id, encryptionKey }) {
      const { key, values } = kept.stores.get(id) ?? {};
      // Another key reads rubbish.
      const store = key === encryptionKey && values ? values : new Map();
      kept.stores.set(id, { key: encryptionKey, values: store });
      return asWritten('react-native-mmkv', {
        set: (name, value) => void store.set(name, value),
        getString: (name) => store.get(name),
        getBoolean: (name) => store.get(name),
        contains: (name) => store.has(name),
        remove: (name) => store.delete(name),
        getAllKeys: () => [...store.keys()],
        clearAll: () => store.clear(),
      });
    },
    deleteMMKV: (id) => kept.stores.delete(id),
    initializeMMKV: nothing,
    getBaseDirectory: () => '/',
    getAppGroupDirectory: nothing,
  };

  const insist = (isDeclared, owner, name) => {
    if (!isDeclared)
      throw new Error(`${owner} has no ${name} on ${host.platform}, but natives.js answers for it.`);
  };
  /** A part of this phone that the local back end stands in for. */
  const standIn = async (name, body) => {
    const headers = { 'x-fenlo-dev': '1', 'content-type': 'application/json' };
    const reply = await host.request(
      `http://stand-in/_dev/${name}`,
      { method: 'POST', headers },
      JSON.stringify(body),
    );
    return JSON.parse(reply.text);
  };

  const inside = (node) => [node, ...node.children.flatMap(inside)];
  let requests = 0;
  const gestures = new Map();
  const worklets = new Map();
  const grant = async (names) => Object.fromEntries(names.map((name) => [name, 'granted']));
  const modules = {
    NativeMicrotasksCxx: { queueMicrotask: host.queueMicrotask },
    NativeDOMCxx: { getBoundingClientRect: () => [0, 0, screen.width, 100] },
    NitroModules: {
      install() {
        const stores = asWritten('react-native-mmkv', keyValueStores);
        globalThis.NitroModulesProxy = { createHybridObject: () => stores };
      },
    },
    RNPermissions: {
      check: async () => 'granted',
      request: async () => 'granted',
      checkMultiple: grant,
      requestMultiple: grant,
      checkNotifications: async () => ({ status: 'granted' }),
      requestNotifications: async () => ({ status: 'granted' }),
    },
    RNViewShot: {
      async captureRef(tag) {
        const view = host
          .drawn()
          .flatMap(inside)
          .find((node) => node.tag === tag);
        if (!view) throw new Error(`No view found with reactTag: ${tag}`);
        // Its pictures lie in the memory of the graphics chip.
        if (isAndroid && inside(view).some(({ name }) => name.includes('ExpoImage')))
          throw new Error("Software rendering doesn't support hardware bitmaps");
        return 'file:///photograph.png';
      },
    },
    JPushModule: { isNotificationEnabled: (answer) => answer(1) },
    ImageLoader: { getSize: async () => (isAndroid ? { width: 300, height: 200 } : [300, 200]) },
    Networking: {
      sendRequest(...parts) {
        const [method, url, id, headers, data] = isAndroid
          ? parts
          : [parts[0].method, parts[0].url, ++requests, parts[0].headers, parts[0].data];
        if (!isAndroid) parts[1](id);
        host.request(url, { method, headers }, data).then(
          ({ status, text }) => {
            tell('didReceiveNetworkResponse', [id, status, {}, url]);
            tell('didReceiveNetworkData', [id, text]);
            tell('didCompleteNetworkResponse', [id, null, false]);
          },
          (error) => tell('didCompleteNetworkResponse', [id, String(error), false]),
        );
      },
    },
    WebSocketModule: { connect: (url, _protocols, _options, id) => host.connect(url, id, tell) },
    ReanimatedModule: {
      installTurboModule() {
        const own = {
          getStaticFeatureFlag: () => false,
          getSettledUpdates: () => [],
          registerEventHandler(worklet, event, view) {
            worklets.set(worklet, { event, view });
            return worklet;
          },
          unregisterEventHandler: (worklet) => worklets.delete(worklet),
        };
        globalThis.__reanimatedModuleProxy = new Proxy(own, { get: (_, name) => own[name] ?? nothing });
        return true;
      },
    },
    RNGestureHandlerModule: {
      createGestureHandler: (name, tag) => void gestures.set(tag, { name }),
      attachGestureHandler: (tag, view) => Object.assign(gestures.get(tag) ?? {}, { view }),
      dropGestureHandler: (tag) => gestures.delete(tag),
    },
  };
  /** The packages whose modules these are; all others are React Native's own. */
  const packages = {
    JCoreModule: 'jcore-react-native',
    JPushModule: 'jpush-react-native',
    KeyboardController: 'react-native-keyboard-controller',
    NitroModules: 'react-native-nitro-modules',
    ReanimatedModule: 'react-native-reanimated',
    RNCNetInfo: '@react-native-community/netinfo',
    RNCSafeAreaContext: 'react-native-safe-area-context',
    RNCWebViewModule: 'react-native-webview',
    RNGestureHandlerModule: 'react-native-gesture-handler',
    RNPermissions: 'react-native-permissions',
    RNSModule: 'react-native-screens',
    RNViewShot: 'react-native-view-shot',
  };

  const made = new Map();
  const moduleOf = (name) => {
    // Expo's modules are found elsewhere; the app's own one is in no build yet.
    if (/^(Expo|EX|PrivacyModule$)/.test(name)) return null;
    if (!made.has(name)) {
      const own = { getConstants: () => constants[name] ?? {}, ...modules[name] };
      // Those in C++ are part of the engine's own bridge.
      const isBridge = name.endsWith('Cxx');
      made.set(
        name,
        isBridge
          ? new Proxy(own, { get: (_, key) => own[key] ?? nothing })
          : asWritten(packages[name] ?? 'react-native', own, name),
      );
    }
    return made.get(name);
  };
  globalThis.__turboModuleProxy = moduleOf;
  globalThis.nativeModuleProxy = new Proxy({}, { get: (_, name) => moduleOf(String(name)) });

  class EventEmitter {
    addListener = () => ({ remove: nothing });
    removeListener = nothing;
    removeAllListeners = nothing;
  }
  class SharedObject extends EventEmitter {
    release() {}
  }
  class NativeModule extends EventEmitter {}

  const picture = { uri: 'file:///picture.jpg', width: 300, height: 200 };
  class Edited extends SharedObject {
    async saveAsync() {
      return picture;
    }
  }
  class Editing extends SharedObject {
    crop() {
      return this;
    }
    resize() {
      return this;
    }
    async renderAsync() {
      return new Edited();
    }
  }

  const granted = { granted: true, status: 'granted' };
  const photo = { ...picture, filename: 'picture.jpg', mediaType: 'photo' };
  // On Android the user once let the app see a few pictures. They have gone since, and others are chosen when it asks again.
  const access = { ...granted, accessPrivileges: isAndroid ? 'limited' : 'all' };
  let photos = isAndroid ? [] : [photo];

  const turnTo = (state) => void setTimeout(tell, 0, 'appStateDidChange', { app_state: state });
  const weChatTells = (event, data) => void setTimeout(tell, 0, event, data);
  /** Whether WeChat takes it: a phone without WeChat refuses everything. */
  const sendToWeChat = (id, isFit = true) => {
    const success = isFit && host.weChat() !== 'missing';
    weChatTells('ResponseData', { id, success });
    return success;
  };
  let endRecording;
  const camera = {
    takePicture: () => picture,
    record: () =>
      new Promise((resolve) => {
        endRecording = () => resolve({ uri: 'file:///video.mp4' });
      }),
    stopRecording: () => endRecording(),
  };
  const names = (...all) => Object.fromEntries(all.map((name) => [name, name]));
  const answers = {
    ExpoFetchModule: {
      NativeRequest: class extends SharedObject {
        constructor(response) {
          super();
          this.response = response;
        }
        async start(url, options, body) {
          this.response.reply = await host.request(url, options, body);
        }
      },
      NativeResponse: class extends SharedObject {
        get status() {
          return this.reply.status;
        }
        get _rawHeaders() {
          return [];
        }
        async text() {
          return this.reply.text;
        }
      },
    },
    ExpoSecureStore: {
      getValueWithKeySync: (name) => kept.secrets.get(name) ?? null,
      setValueWithKeySync: (value, name) => void kept.secrets.set(name, value),
    },
    FileSystem: { cacheDirectory: 'file:///cache/', downloadFileAsync: (_url, { uri }) => uri },
    ExpoSplashScreen: { hide: host.onSplashGone },
    [isAndroid ? 'ExpoCameraView' : 'CameraView']: camera,
    ExpoCrypto: { getRandomValues: host.fillRandomly },
    ExpoGaodeMap: {
      getPrivacyStatus: () => ({ isReady: true }),
      isNativeSDKConfigured: () => true,
      getCurrentLocation: async () => ({ longitude: 114.05, latitude: 22.54, city: '深圳市' }),
    },
    ExpoNativeWechat: {
      getConstants: () => ({}),
      registerApp: ({ id }) => void sendToWeChat(id),
      sendAuthRequest: ({ id }) => void sendToWeChat(id),
      async requestPayment({ id, prepayId }) {
        if (!sendToWeChat(id)) return;
        turnTo('background');
        if (host.weChat() === 'answers') {
          const { result } = await standIn('pay', { prepayid: prepayId });
          const errorCode = { success: 0, cancel: -2 }[result] ?? -1;
          weChatTells('ResponseFromNotification', { type: 'PayResp', errorCode });
        }
        turnTo('active');
      },
      async launchMiniProgram({ id, path }) {
        if (sendToWeChat(id)) await standIn('insurance', { path });
      },
      async shareImage({ id, src }) {
        if (sendToWeChat(id, /^https?:/.test(src))) await standIn('share', { url: src });
      },
      shareMiniProgram({ id, withShareTicket, coverUrl, ...card }) {
        if (isAndroid && withShareTicket === undefined) throw new Error('NullPointerException');
        const hasCover = coverUrl !== undefined && (coverUrl !== '' || !isAndroid);
        if (sendToWeChat(id, !hasCover || /^https?:/.test(coverUrl)))
          void standIn('share', { ...card, coverUrl });
      },
    },
    ExpoMediaLibrary: {
      MediaType: names('photo', 'video', 'audio', 'unknown'),
      SortBy: names('default', 'creationTime'),
      getPermissionsAsync: () => access,
      requestPermissionsAsync() {
        photos = [photo];
        return access;
      },
      getAssetsAsync: () => ({ assets: photos }),
      getAlbumsAsync: () => [],
    },
    ExpoVideoThumbnails: { getThumbnail: () => picture },
    ExpoImageManipulator: { Context: Editing, Image: Edited, manipulate: () => new Editing() },
  };
  const methodsOf = ({ prototype }) =>
    Object.getOwnPropertyNames(prototype).filter(
      (name) => name !== 'constructor' && Object.getOwnPropertyDescriptor(prototype, name).value,
    );
  const callsOf = (functions) =>
    Object.fromEntries(
      Object.entries(functions).map(([name, isAsync]) => [
        name,
        isAsync ? async () => (/PermissionsAsync$/.test(name) ? granted : undefined) : nothing,
      ]),
    );
  const classOf = ({ functions, statics }) => {
    const made = class extends SharedObject {
      constructor(uri) {
        super();
        // Files and folders are made of their address.
        this.uri = uri;
      }
    };
    Object.assign(made.prototype, callsOf(functions));
    return Object.assign(made, callsOf(statics));
  };
  /** An answer stands for something that the library's own source declares, and comes as late as the source says. */
  const answersOf = (name, { functions, constants, classes }) => {
    const entries = Object.entries(answers[name] ?? {}).map(([key, answer]) => {
      insist(key in functions || key in classes || constants.includes(key), name, key);
      for (const method of classes[key] ? methodsOf(answer) : [])
        insist(method in classes[key].functions, `${name}.${key}`, method);
      return [key, functions[key] ? async (...data) => answer(...data) : answer];
    });
    return Object.fromEntries(entries);
  };
  /** What can be called on a module's views; the first one also goes by the module's own name. */
  const viewsOf = (name, { views }) =>
    Object.fromEntries(
      views.flatMap(({ name: viewName, functions }, i) => {
        const calls = {
          ...callsOf(functions),
          ...answersOf(viewName, { functions, constants: [], classes: {} }),
        };
        return [`${name}_${viewName}`, ...(i === 0 ? [name] : [])].map((key) => [key, calls]);
      }),
    );
  /** Constants, and what Expo and promises ask of any module: nobody minds if these are missing. */
  const OPTIONAL =
    /^(?:[A-Z].*|then|__expo_module_name__|startObserving|removeListeners|name|manifest|appOwnership)$/;
  /** A function that isn't there can be asked for only by somebody who wants to call it. */
  const watched = (owner, constants, parts) =>
    new Proxy(parts, {
      get(_, key) {
        const isKnown = typeof key !== 'string' || key in parts || constants.includes(key);
        if (!isKnown && !OPTIONAL.test(key)) report(owner, key);
        return parts[key];
      },
    });
  const classesOf = ({ classes }) =>
    Object.fromEntries(Object.entries(classes).map(([name, parts]) => [name, classOf(parts)]));
  const expoModule = ([name, declared]) => [
    name,
    watched(
      name,
      declared.constants,
      Object.assign(
        new NativeModule(),
        callsOf(declared.functions),
        classesOf(declared),
        { ViewPrototypes: viewsOf(name, declared) },
        answersOf(name, declared),
      ),
    ),
  ];
  const known = Object.entries(host.expoModules).flatMap(([name, { views }]) => [
    name,
    ...views.map((view) => view.name),
  ]);
  for (const name of Object.keys(answers)) insist(known.includes(name), 'Expo', name);
  globalThis.expo = {
    EventEmitter,
    SharedObject,
    SharedRef: SharedObject,
    NativeModule,
    modules: {
      ...Object.fromEntries(Object.entries(host.expoModules).map(expoModule)),
      NativeModulesProxy: { exportedMethods: {}, modulesConstants: {}, viewManagersMetadata: {} },
    },
    getViewConfig(name, viewName) {
      const { views } = host.expoModules[name];
      const { props, events } = views.find((view) => view.name === viewName) ?? views[0];
      return {
        validAttributes: Object.fromEntries(props.map((prop) => [prop, true])),
        directEventTypes: Object.fromEntries(
          events.map((event) => [`top${event.slice(2)}`, { registrationName: event }]),
        ),
      };
    },
  };

  let onEvent;
  globalThis.nativeFabricUIManager = {
    createNode: (tag, name, _root, props, target) => ({
      tag,
      name,
      props: { ...props },
      target,
      children: [],
    }),
    cloneNodeWithNewChildren: (node) => ({ ...node, children: [] }),
    cloneNodeWithNewProps: (node, props) => ({ ...node, props: { ...node.props, ...props } }),
    cloneNodeWithNewChildrenAndProps: (node, props) => ({
      ...node,
      props: { ...node.props, ...props },
      children: [],
    }),
    createChildSet: () => [],
    appendChild(parent, child) {
      // Browsers show such a text, phones don't.
      if (child.name === 'RCTRawText' && !parent.name.includes('Text'))
        host.onError(`"${child.props.text}" stands in a view, not in a <Text>.`);
      parent.children.push(child);
    },
    appendChildToSet: (children, child) => void children.push(child),
    completeRoot: (_root, children) => host.onDraw(children),
    registerEventHandler(handler) {
      onEvent = handler;
    },
    measure: (_node, answer) => answer(0, 0, 100, 40, 0, 0),
    dispatchCommand: nothing,
    setNativeProps: nothing,
    setIsJSResponder: nothing,
    sendAccessibilityEvent: nothing,
  };
  const send = (node, event, data) => onEvent(node.target, event, JSON.parse(JSON.stringify(data)));
  return { gestures, worklets, send };
};
