import { HiddenInVideoFullscreen } from './HiddenInVideoFullscreen';
import { PlayerHeader, type PlayerHeaderProps } from './PlayerHeader';

/** The header of an open document: back button, progress bar and close button. */
export const DocumentHeader = (props: PlayerHeaderProps) => (
  <HiddenInVideoFullscreen>
    <PlayerHeader {...props} />
  </HiddenInVideoFullscreen>
);
