import type { Scene } from './brush';
import { culture } from './culture';
import { outdoors } from './outdoors';
import { papers } from './papers';
import { portraits } from './portraits';
import { sports } from './sports';
import { table } from './table';

const views = { ...outdoors, ...sports, ...culture, ...table, ...portraits };
export const scenes = { ...views, ...papers };
export type SceneName = keyof typeof scenes;

/** What a picture shows of which only the subject is known. */
const subjects: Record<string, readonly SceneName[]> = {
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
};

const everything = Object.values(views);

/** The scenes that a picture of this kind can show: a scene's own name, or a subject. */
export const scenesOf = (kind: string): readonly Scene[] => {
  if (kind in scenes) return [scenes[kind as SceneName]];
  return subjects[kind]?.map((name) => scenes[name]) ?? everything;
};
