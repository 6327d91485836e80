import { randomBytes } from 'node:crypto';

const { env } = process;
const isForDevelopment = env.FENLO_DEV === '1' && env.NODE_ENV !== 'production';

/** What can be set from outside; a value that is missing fits everyday work. */
export const settings = {
  port: Number(env.PORT ?? 4000),
  /** Only this machine is served unless a setting says otherwise. */
  host: env.HOST ?? '127.0.0.1',
  /** The address under which phones find this server, for the pictures in replies. */
  publicUrl: env.PUBLIC_URL ?? '',
  /** A proxy on this machine adds the caller to "X-Forwarded-For". Many only hand on what the caller claims. */
  hasNamingProxy: env.NAMING_PROXY === '1',
  /** A development server of the app, to which everything that isn't ours is handed on. */
  appUrl: env.FENLO_APP ?? '',
  hasControlCalls: isForDevelopment,
  /** Signs tokens. Whoever develops stays signed in when the server restarts; elsewhere a restart ends all sign-ins. */
  tokenKey: env.TOKEN_KEY ?? (isForDevelopment ? 'local' : randomBytes(32).toString('hex')),
  tokenLifeMs: Number(env.TOKEN_LIFE_MS ?? 24 * 3_600_000),
  uploadKeyId: env.UPLOAD_KEY_ID ?? 'local',
  uploadKeySecret: env.UPLOAD_KEY_SECRET ?? 'local',
};

/** What only a developer's machine may do without. */
const needed = ['TOKEN_KEY', 'UPLOAD_KEY_ID', 'UPLOAD_KEY_SECRET', 'PUBLIC_URL'];

/** Refuses to serve others with built-in keys: whoever knows this code knows them. */
export function checkSettings() {
  const isLocal = ['127.0.0.1', 'localhost', '::1'].includes(settings.host);
  const missing = needed.filter((name) => !env[name]);
  if (isLocal || isForDevelopment || missing.length === 0) return;
  throw new Error(`serving ${settings.host} needs ${missing.join(', ')}.`);
}
