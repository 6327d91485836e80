import type { Scene } from './brush';
import { culture } from './culture';
import { outdoors } from './outdoors';
import { papers } from './papers';
import { portraits } from './portraits';
import { sports } from './sports';
import { table } from './table';

export const scenes = { ...outdoors, ...sports, ...culture, ...table, ...portraits, ...papers };
export type SceneName = keyof typeof scenes;

/** What a picture shows of which only the subject is known. */
const subjects = {
  outdoor: [
    'sunrise',
    'mountains',
    'waterfall',
    'forest',
    'trail',
    'camp',
    'coast',
    'lake',
    'starGazing',
    'kites',
  ],
  sport: ['nightRun', 'track', 'morningRun', 'hillRide', 'court', 'climbing', 'swimming'],
  read: ['shelves', 'steppe', 'writing', 'cafe', 'poetry'],
  photo: ['camera', 'filmRoll', 'street', 'bridge', 'neon', 'gallery'],
  game: ['islands', 'dice', 'knights', 'gameNight'],
  craft: ['wheel', 'pottery', 'yarn', 'flowers'],
  music: ['concert', 'vinyl', 'guitar'],
  food: ['noodles', 'feast', 'coffee', 'breakfast', 'cake'],
  pet: ['cat', 'catAtWindow', 'dog'],
  avatar: ['woman', 'man', 'woman', 'man', 'woman', 'man', 'cat', 'dog', 'lake', 'mountains'],
} as const satisfies Record<string, readonly SceneName[]>;

/** So many scenes of a subject, from the given one on: pictures that stand side by side differ. */
export const scenesAbout = (subject: keyof typeof subjects, count: number, first = 0): SceneName[] =>
  Array.from(
    { length: count },
    (_, i) => subjects[subject][(first + i) % subjects[subject].length] as SceneName,
  );

/** The scenes that a picture of this kind can show: a scene's own name, or a subject. There are none of an unknown one. */
export const scenesOf = (kind: string): readonly Scene[] => {
  if (kind in scenes) return [scenes[kind as SceneName]];
  if (kind in subjects) return subjects[kind as keyof typeof subjects].map((name) => scenes[name]);
  return [];
};
