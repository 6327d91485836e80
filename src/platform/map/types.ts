import type { ComponentType, Ref } from 'react';

/** In decimal degrees. */
export interface MapPosition {
  latitude: number;
  longitude: number;
}

export interface MapViewHandle {
  /** Brings a position into the middle, at street level. */
  moveTo(position: MapPosition): void;
}

export interface MapViewProps {
  ref?: Ref<MapViewHandle>;
  initialCenter: MapPosition;
  /** Where the marker's foot stands; there is none without it. */
  markerAt?: MapPosition;
  Marker: ComponentType<{ onLoad?: () => void }>;
}

export const ZOOM = 16;
export const MOVE_MS = 500;
