import { HiddenInVideoFullscreen } from './HiddenInVideoFullscreen';
import { PlayerHeader, type PlayerHeaderProps } from './PlayerHeader';

/** The way back, how far one has read, and the way out. */
export const DocumentHeader = (props: PlayerHeaderProps) => (
  <HiddenInVideoFullscreen>
    <PlayerHeader {...props} />
  </HiddenInVideoFullscreen>
);
