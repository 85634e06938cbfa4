import { useRef } from 'react';
import {
  useExclusiveGestures,
  usePinchGesture,
  useSimultaneousGestures,
  useTapGesture,
} from 'react-native-gesture-handler';

type Point = { x: number; y: number };
type Handlers = {
  zoom: number;
  onZoom: (zoom: number) => void;
  onTap: (point: Point) => void;
  onDoubleTap: (point: Point) => void;
};

/** How far the zoom goes, of its whole way, when the fingers have doubled their distance. */
const PER_DOUBLING = 0.25;

/** What fingers do on the picture of the camera: a tap, a double tap, a pinch. */
export function useCameraGestures({ zoom, onZoom, onTap, onDoubleTap }: Handlers) {
  const start = useRef(zoom);
  const doubleTap = useTapGesture({
    runOnJS: true,
    numberOfTaps: 2,
    maxDistance: 20,
    onActivate: ({ x, y }) => onDoubleTap({ x, y }),
  });
  const tap = useTapGesture({ runOnJS: true, onActivate: ({ x, y }) => onTap({ x, y }) });
  const pinch = usePinchGesture({
    runOnJS: true,
    onActivate: () => {
      start.current = zoom;
    },
    onUpdate: ({ scale }) => onZoom(Math.min(Math.max(start.current + Math.log2(scale) * PER_DOUBLING, 0), 1)),
  });
  return useSimultaneousGestures(useExclusiveGestures(doubleTap, tap), pinch);
}
