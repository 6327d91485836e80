/** Who plays a part in the seed's stories. */
export const Who = {
  LIN: 1,
  ZHOU: 2,
  CHEN: 3,
  XU: 4,
  SU: 5,
  HE: 6,
  XIN: 7,
  LUO: 8,
  AWKWARD: 9,
  SONG: 10,
  GAO: 11,
  TANG: 12,
} as const;

/** The communities in them. */
export const Club = { HIKE: 1, RUN: 2, READ: 3, FILM: 4, RIDE: 5, GAME: 6, CLAY: 7, MARKET: 8 } as const;
