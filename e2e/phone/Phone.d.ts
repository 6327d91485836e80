interface Navigation {
  navigate(page: string, params: object): void;
  canGoBack(): boolean;
  goBack(): void;
  getRootState(): { routeNames: string[]; routes: { name: string; state?: { routeNames?: string[] } }[] };
}

/** What a phone keeps while it is off: the stores by their names, and the system's secure store. */
export interface Kept {
  stores: Map<string, { key: string; values: Map<string, unknown> }>;
  secrets: Map<string, string>;
}

export type Platform = 'android' | 'ios';

export function bundleOf(platform: Platform): string;

export class Phone {
  constructor(platform: Platform, backEndUrl: string, kept?: Kept);
  readonly kept: Kept;
  readonly errors: string[];
  /** Whether WeChat is installed, and whether who pays there comes back with its answer or by the app switcher. */
  weChat: 'answers' | 'left' | 'missing';
  navigation(): Promise<Navigation>;
  shows(text: string): boolean;
  find(name: string | RegExp): Promise<object>;
  press(name: string | RegExp): Promise<void>;
  type(field: string, text: string): Promise<void>;
  scan(code: string): Promise<void>;
  webAddress(): Promise<string>;
  hear(text: string): Promise<void>;
  rest(): Promise<void>;
  dragEverything(): void;
  turnOff(): void;
}
