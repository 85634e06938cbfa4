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

/** Spreading two fingers to twice their distance zooms in by this fraction of the zoom range. */
const ZOOM_PER_DOUBLING = 0.25;

/** The gestures on the camera preview: tap, double tap and pinch to zoom. */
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
    onUpdate: ({ scale }) => onZoom(Math.min(Math.max(start.current + Math.log2(scale) * ZOOM_PER_DOUBLING, 0), 1)),
  });
  return useSimultaneousGestures(useExclusiveGestures(doubleTap, tap), pinch);
}
