import { AsyncLocalStorage } from 'node:async_hooks';
import { settings } from './settings';

/** The address under which the present caller reached this server. */
export const callerOrigin = new AsyncLocalStorage<string>();

/** The network address from which the present call came. */
export const remoteAddress = new AsyncLocalStorage<string>();
export const callerAddress = () => remoteAddress.getStore() ?? '';

/** Addresses are stored without a host and completed for whoever reads them. */
export const absolute = (path: string): string =>
  path.startsWith('/') ? `${settings.publicUrl || callerOrigin.getStore() || ''}${path}` : path;

/** The same for the addresses within a written text. */
export const withHosts = (html: string): string =>
  html.replace(/(\s(?:src|href|poster)=")(\/[^"]*)/g, (_, before, path) => before + absolute(path));

/** How an address that the app sends is stored: one of this server works for every reader. */
export const withoutHost = (address: string): string => {
  const hosts = [settings.publicUrl, callerOrigin.getStore()].filter((host) => !!host);
  const host = hosts.find((known) => address.startsWith(`${known}/`)) ?? '';
  return address.slice(host.length);
};

/** The same for the addresses within a written text. */
export const withoutHosts = (html: string): string =>
  html.replace(/(\s(?:src|href|poster)=")([^"]*)/g, (_, before, address) => before + withoutHost(address));
