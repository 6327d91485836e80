import { MapView as GaodeMap, Marker as GaodeMarker, MapType, type MapViewRef } from 'expo-gaode-map';
import { useEffect, useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { type MapPosition, type MapViewProps, MOVE_MS, ZOOM } from './types';

/** The map keeps a marker as a picture of its view; one taken too early shows an empty pin. */
const REDRAW_MS = 2500;

const cameraAt = (target: MapPosition) => ({ target, zoom: ZOOM, tilt: 0, bearing: 0 });

export function MapView({ ref, initialCenter, markerAt, Marker }: MapViewProps) {
  const map = useRef<MapViewRef>(null);
  const redraw = useRef<ReturnType<typeof setTimeout>>(undefined);
  const [drawing, setDrawing] = useState(0);

  useImperativeHandle(ref, () => ({
    // The view may have gone by then.
    moveTo: (position) => void map.current?.moveCamera(cameraAt(position), MOVE_MS).catch(() => {}),
  }));
  useEffect(() => () => clearTimeout(redraw.current), []);
  const redrawLater = () => {
    clearTimeout(redraw.current);
    redraw.current = setTimeout(() => setDrawing(1), REDRAW_MS);
  };

  return (
    <GaodeMap
      ref={map}
      mapType={MapType.Standard}
      compassEnabled={false}
      initialCameraPosition={cameraAt(initialCenter)}
      style={StyleSheet.absoluteFill}
    >
      {markerAt && (
        <GaodeMarker position={markerAt} anchor={{ x: 0.5, y: 1 }} cacheKey={`marker${drawing}`}>
          <Marker onLoad={drawing === 0 ? redrawLater : undefined} />
        </GaodeMarker>
      )}
    </GaodeMap>
  );
}
