import type { LocationInfo } from '@/shared/api/types/records';

export interface LocationService {
  /** Starts the service; only after the user has agreed to it. */
  start(): Promise<void>;
  /** Where the phone is, with the place's name; rejects when that can't be told. */
  current(): Promise<LocationInfo>;
}
