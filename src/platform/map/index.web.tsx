import { type PointerEvent, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet, unstable_createElement, View } from 'react-native';
import { baseUrl } from '@/platform/backEnd';
import { type MapPoint, paintStreets } from './streets';
import { type MapPosition, type MapViewProps, MOVE_MS, ZOOM } from './types';

interface Place {
  id: string;
  name: string;
  location: string;
}

const WORLD = 256 * 2 ** ZOOM;
const NAMES_RADIUS = 3000;
/** A map that moves on needs no names yet. */
const REST_MS = 150;

function pointOf({ latitude, longitude }: MapPosition): MapPoint {
  const sine = Math.sin((latitude * Math.PI) / 180);
  return {
    x: (longitude / 360 + 0.5) * WORLD,
    y: (0.5 - Math.log((1 + sine) / (1 - sine)) / (4 * Math.PI)) * WORLD,
  };
}

function positionOf({ x, y }: MapPoint): MapPosition {
  const latitude = (Math.atan(Math.sinh(Math.PI * (1 - (2 * y) / WORLD))) * 180) / Math.PI;
  return { latitude, longitude: (x / WORLD - 0.5) * 360 };
}

const placePosition = ({ location }: Place) => {
  const [longitude = 0, latitude = 0] = location.split(',').map(Number);
  return { longitude, latitude };
};

function paintName(pen: CanvasRenderingContext2D, name: string, x: number, y: number) {
  pen.fillStyle = '#FFA94D';
  pen.beginPath();
  pen.arc(x, y, 4, 0, 2 * Math.PI);
  pen.fill();
  pen.font = '12px sans-serif';
  pen.textBaseline = 'middle';
  pen.lineWidth = 3;
  pen.strokeStyle = 'white';
  pen.strokeText(name, x + 8, y);
  pen.fillStyle = '#5F5B53';
  pen.fillText(name, x + 8, y);
}

/** No map service runs in a browser here: the streets are invented, the places are the back end's. */
export function MapView({ ref, initialCenter, markerAt, Marker }: MapViewProps) {
  const canvas = useRef<HTMLCanvasElement>(null);
  const [center, setCenter] = useState(() => pointOf(initialCenter));
  const [places, setPlaces] = useState<Place[]>([]);
  const [size, setSize] = useState({ width: 0, height: 0 });
  const movement = useRef(0);
  const drag = useRef<MapPoint>(undefined);

  useImperativeHandle(ref, () => ({
    moveTo(position) {
      const [from, to] = [center, pointOf(position)];
      const start = performance.now();
      const step = () => {
        const time = Math.min(1, (performance.now() - start) / MOVE_MS);
        const way = 1 - (1 - time) ** 3;
        setCenter({ x: from.x + (to.x - from.x) * way, y: from.y + (to.y - from.y) * way });
        if (time < 1) movement.current = requestAnimationFrame(step);
      };
      cancelAnimationFrame(movement.current);
      step();
    },
  }));
  useEffect(() => () => cancelAnimationFrame(movement.current), []);

  // Names are asked for again once the map has moved by about a screen.
  const { latitude, longitude } = positionOf(center);
  const area = `${longitude.toFixed(2)},${latitude.toFixed(2)}`;
  useEffect(() => {
    const request = new AbortController();
    const askForNames = () =>
      fetch(`${baseUrl}/v5/place/around?location=${area}&radius=${NAMES_RADIUS}&page_size=25`, {
        signal: request.signal,
      })
        .then((reply) => reply.json())
        .then(({ pois = [] }: { pois?: Place[] }) => setPlaces(pois))
        // Without names the map still shows where things lie.
        .catch(() => {});
    const timer = setTimeout(askForNames, REST_MS);
    return () => {
      clearTimeout(timer);
      request.abort();
    };
  }, [area]);

  useEffect(() => {
    const pen = canvas.current?.getContext('2d');
    if (!pen || size.width === 0) return;
    const { devicePixelRatio } = window;
    pen.canvas.width = size.width * devicePixelRatio;
    pen.canvas.height = size.height * devicePixelRatio;
    pen.scale(devicePixelRatio, devicePixelRatio);
    paintStreets(pen, center, size.width, size.height);
    for (const place of places) {
      const { x, y } = pointOf(placePosition(place));
      paintName(pen, place.name, x - center.x + size.width / 2, y - center.y + size.height / 2);
    }
  }, [center, size, places]);

  const grab = (event: PointerEvent<HTMLElement>) => {
    cancelAnimationFrame(movement.current);
    event.currentTarget.setPointerCapture(event.pointerId);
    drag.current = { x: event.clientX, y: event.clientY };
  };
  const pull = ({ clientX: x, clientY: y }: PointerEvent) => {
    const last = drag.current;
    if (!last) return;
    drag.current = { x, y };
    setCenter((now) => ({ x: now.x - (x - last.x), y: now.y - (y - last.y) }));
  };
  const letGo = () => {
    drag.current = undefined;
  };

  const marker = markerAt && pointOf(markerAt);
  return (
    <View
      style={styles.map}
      onLayout={({ nativeEvent: { layout } }) => setSize({ width: layout.width, height: layout.height })}
    >
      {unstable_createElement('canvas', {
        ref: canvas,
        role: 'img',
        'aria-label': '地图',
        style: [StyleSheet.absoluteFill, styles.canvas],
        onPointerDown: grab,
        onPointerMove: pull,
        onPointerUp: letGo,
        onPointerCancel: letGo,
      })}
      {marker && (
        <View
          style={[
            styles.marker,
            { left: marker.x - center.x + size.width / 2, top: marker.y - center.y + size.height / 2 },
          ]}
        >
          <Marker />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  map: { ...StyleSheet.absoluteFill, overflow: 'hidden' },
  canvas: { width: '100%', height: '100%', touchAction: 'none', cursor: 'grab' } as object,
  // The pin's foot marks the place.
  marker: { position: 'absolute', pointerEvents: 'none', transform: 'translate(-50%, -100%)' },
});
