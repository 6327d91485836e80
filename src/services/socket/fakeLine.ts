/** For tests, in place of the browser's `WebSocket`: each opening of a connection, as a server would see it. */
export class Line {
  static readonly CONNECTING = 0;
  static readonly OPEN = 1;
  static readonly CLOSING = 2;
  static readonly CLOSED = 3;
  static all: Line[] = [];
  readyState = Line.CONNECTING;
  sent: string[] = [];
  private listeners: Record<string, (event: object) => void> = {};

  constructor(readonly url: string) {
    Line.all.push(this);
  }
  addEventListener(type: string, listener: (event: object) => void) {
    this.listeners[type] = listener;
  }
  removeEventListener(type: string) {
    delete this.listeners[type];
  }
  send(text: string) {
    this.sent.push(text);
  }
  close() {
    this.readyState = Line.CLOSING;
  }
  accept() {
    this.readyState = Line.OPEN;
    this.listeners.open?.({});
  }
  say(data: string) {
    this.listeners.message?.({ data });
  }
  drop() {
    this.readyState = Line.CLOSED;
    this.listeners.close?.({});
  }
}
