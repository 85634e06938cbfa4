import { useWindowDimensions } from 'react-native';

/** A conversation's media stand side by side, from edge to edge. */
export const COLUMNS = 3;
export const GAP = 4;

export const useTileSize = () => (useWindowDimensions().width - GAP * (COLUMNS - 1)) / COLUMNS;
