import { readdirSync, readFileSync } from 'node:fs';
import vm from 'node:vm';
import WebSocket from 'ws';
import { declares, expoModules } from './expoModules';
import { addUiThread } from './uiThread';

const ROOT = `${__dirname}/../../`;
const PATIENCE_MS = 20_000;
const STEP_MS = 20;
/** How much of the screen's text a failure tells: the end, where the topmost page is. */
const SHOWN = 500;
/** What a finger changes is drawn a moment later, and what arrives, too. */
const DRAWING_MS = 60;

const pause = (ms) => new Promise((resolve) => setTimeout(resolve, ms));
const textOf = ({ props, children }) => props.text ?? children.map(textOf).join('');
const nodesIn = (nodes) => nodes.flatMap((node) => [node, ...nodesIn(node.children)]);

/** The file of the app that `npm run build:phones` has made for a platform. */
export function bundleOf(platform) {
  const folder = `${ROOT}dist-native/_expo/static/js/${platform}/`;
  return folder + readdirSync(folder).find((name) => name.endsWith('.js'));
}

const scripts = new Map();
function run(file, context) {
  if (!scripts.has(file)) scripts.set(file, new vm.Script(readFileSync(file, 'utf8'), { filename: file }));
  return scripts.get(file).runInContext(context);
}

/** A finger goes down, moves and leaves, as the gesture library tells it. */
function drag(x, y) {
  const place = { translationX: x, translationY: y, velocityX: x, velocityY: y, scale: 1 };
  return [
    ['onGestureHandlerStateChange', { oldState: 0, state: 2 }],
    ['onGestureHandlerStateChange', { oldState: 2, state: 4 }],
    ['onGestureHandlerEvent', { state: 4, ...place }],
    ['onGestureHandlerStateChange', { oldState: 4, state: 5, ...place }],
  ];
}

/** What a request of the app is to Node. Each file of a form becomes the same small picture. */
function sent(headers, data) {
  if (!data?.formData) return { headers, body: data?.string ?? data ?? undefined };
  const body = new FormData();
  for (const { fieldName, string } of data.formData)
    body.append(fieldName, string ?? new Blob([readFileSync(`${ROOT}assets/fenlo-logo.png`)]));
  return { body };
}

/** A phone without a screen: it runs the app's bundle, draws into memory, and is used by names and texts. */
export class Phone {
  errors = [];
  isOn = true;
  hasSplash = true;
  weChat = 'answers';
  drawn = [];
  measured = new Set();
  loaded = new Map();
  sockets = [];
  requests = 0;

  constructor(platform, backEndUrl, kept = { stores: new Map(), secrets: new Map() }) {
    Object.assign(this, { platform, backEndUrl, kept });
    const context = vm.createContext({ TextEncoder, btoa, atob });
    const host = this.host();
    Object.assign(this, run(`${__dirname}/natives.js`, context)(host));
    this.tellWorklet = addUiThread(context, ROOT, host);
    run(bundleOf(platform), context);
    this.app = vm.runInContext('globalThis', context);
    this.app.RN$AppRegistry.runApplication('main', { rootTag: 1, initialProps: {}, fabric: true });
  }

  /** The app's navigation, once its first page is there. */
  async navigation() {
    let part;
    await this.until(() => {
      part = nodesIn(this.drawn).at(-1)?.target;
      while (part && !part.ref?.getRootState) part = part.return;
      return part?.ref.isReady();
    });
    return part.ref;
  }

  /** What the native side needs of Node. */
  host() {
    const whileOn =
      (work) =>
      (...data) => {
        try {
          if (this.isOn) work(...data);
        } catch (error) {
          this.errors.push(error.stack);
        }
      };
    const timer =
      (start) =>
      (work, delay, ...data) =>
        start(whileOn(work), delay, ...data)[Symbol.toPrimitive]();
    const now = () => performance.now();
    const clock = {
      setTimeout: timer(setTimeout),
      setInterval: timer(setInterval),
      clearTimeout,
      clearInterval,
      requestAnimationFrame: (draw) => clock.setTimeout(() => draw(now()), 16),
      cancelAnimationFrame: clearTimeout,
      nativePerformanceNow: now,
    };
    return {
      platform: this.platform,
      kept: this.kept,
      expoModules: expoModules(ROOT, this.platform),
      declares: (name, word) => declares(ROOT, name, this.platform, word),
      drawn: () => this.drawn,
      weChat: () => this.weChat,
      clock,
      now,
      queueMicrotask,
      fillRandomly: (bytes) => crypto.getRandomValues(bytes),
      onError: (text) => this.errors.push(text),
      onSplashGone: () => {
        this.hasSplash = false;
      },
      onDraw: (nodes) => {
        this.drawn = nodes;
        clock.setTimeout(() => this.measure(), 0);
        clock.setTimeout(() => this.loadPictures(), 0);
      },
      request: async (url, { method, headers }, data) => {
        this.requests++;
        try {
          const reply = await fetch(this.address(url), { method, ...sent(headers, data) });
          return { status: reply.status, text: await reply.text() };
        } finally {
          this.requests--;
        }
      },
      connect: (url, id, tell) => {
        const socket = new WebSocket(this.address(url));
        this.sockets.push(socket);
        const pass = (name, data) => whileOn(() => tell(name, { id, ...data }))();
        socket.on('open', () => pass('websocketOpen'));
        socket.on('message', (text) => pass('websocketMessage', { type: 'text', data: String(text) }));
        socket.on('error', () => {});
      },
    };
  }

  /** Whatever back end the app was built for, this phone's one answers. */
  address(url) {
    const { pathname, search } = new URL(url);
    return this.backEndUrl + pathname + search;
  }

  /** Waits until the app has got and drawn all that it asked for. */
  async rest() {
    await pause(DRAWING_MS);
    await this.until(() => this.requests === 0);
    await pause(DRAWING_MS);
  }

  /** Tells each new view its size. */
  measure() {
    for (const node of nodesIn(this.drawn)) {
      if (!node.props.onLayout || this.measured.has(node.tag)) continue;
      this.measured.add(node.tag);
      // A size in per cent counts as the whole screen.
      const [width, height] = [Number(node.props.width) || 375, Number(node.props.height) || 812];
      this.send(node, 'topLayout', { layout: { x: 0, y: 0, width, height } });
    }
  }

  /** Each picture comes at once. */
  loadPictures() {
    for (const { tag, name, props, ...node } of nodesIn(this.drawn)) {
      const uri = /Image/.test(name) && JSON.stringify(props.source ?? props.src ?? null);
      if (!uri || uri === 'null' || this.loaded.get(tag) === uri) continue;
      this.loaded.set(tag, uri);
      this.send(node, 'topLoad', { source: { uri, width: 300, height: 200 } });
    }
  }

  /** The topmost view with this name or text; waits for it. */
  async find(name, kind = /^(?!RCTRawText)/) {
    const isMeant = (node) => {
      const shown = node.props.accessibilityLabel ?? textOf(node);
      return kind.test(node.name) && (name instanceof RegExp ? name.test(shown) : name === shown);
    };
    const node = await this.until(() => nodesIn(this.drawn).findLast(isMeant));
    if (node) return node;
    const shown = this.drawn.map(textOf).join().slice(-SHOWN);
    throw new Error(this.errors[0] ?? `There is no ${name} in: … ${shown}`);
  }

  /** Whether this text stands on the screen now. */
  shows(text) {
    return nodesIn(this.drawn).some((node) => textOf(node) === text);
  }

  /** What `look` sees as soon as it sees something; nothing if that takes too long or the app fails. */
  async until(look) {
    const end = performance.now() + PATIENCE_MS;
    while (performance.now() < end && this.errors.length === 0) {
      const seen = look();
      if (seen) return seen;
      await pause(STEP_MS);
    }
  }

  /** As `find`, once the page is in sight and stands still: one that still loads may be drawn anew under the finger. */
  async findStill(name, kind) {
    await this.until(() => !this.hasSplash);
    await this.find(name, kind);
    await this.rest();
    return this.find(name, kind);
  }

  async press(name) {
    const node = await this.findStill(name);
    const touch = { identifier: 0, target: node.tag, pageX: 5, pageY: 5, timestamp: performance.now() };
    this.send(node, 'topTouchStart', { ...touch, touches: [touch], changedTouches: [touch] });
    this.send(node, 'topTouchEnd', { ...touch, touches: [], changedTouches: [touch] });
  }

  async type(field, text) {
    this.send(await this.findStill(field, /TextInput/), 'topChange', { text, eventCount: 1 });
  }

  /** Somebody holds a code before the camera. */
  async scan(code) {
    this.send(await this.findStill(/^/, /Camera/), 'topBarcodeScanned', { type: 'qr', data: code });
  }

  /** The address of the web page inside the app. */
  async webAddress() {
    const { props } = await this.find(/^/, /WebView/);
    return this.address(props.newSource.uri);
  }

  /** The web page inside the app tells it something. */
  async hear(text) {
    this.send(await this.find(/^/, /WebView/), 'topMessage', { data: text });
  }

  /** Drags a finger over everything that listens for one. */
  dragEverything() {
    for (const [handlerTag, { view }] of [...this.gestures])
      for (const [name, event] of [...drag(0, -90), ...drag(0, 90), ...drag(90, 0)])
        for (const [worklet, listens] of this.worklets)
          if (listens.view === view && listens.event === name)
            this.tellWorklet(worklet, { handlerTag, ...event });
  }

  turnOff() {
    this.isOn = false;
    for (const socket of this.sockets) socket.terminate();
  }
}
