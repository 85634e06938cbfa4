import { useWindowDimensions } from 'react-native';

/** Layout of the edge-to-edge media grid. */
export const COLUMNS = 3;
export const GAP = 4;

export const useTileSize = () => (useWindowDimensions().width - GAP * (COLUMNS - 1)) / COLUMNS;
