/** What was typed before signing in, for as long as the page's tab is open: a reload must not lose it. */
export interface Drafts {
  read(name: string): string;
  keep(name: string, text: string): void;
  clear(): void;
}
