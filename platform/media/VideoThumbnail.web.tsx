import { VideoView } from './VideoView';
import type { VideoThumbnailProps } from './VideoThumbnail.types';

/** A video's first frame, which fills the view. */
export const VideoThumbnail = (props: VideoThumbnailProps) => <VideoView {...props} isPaused isMuted fit="cover" />;
