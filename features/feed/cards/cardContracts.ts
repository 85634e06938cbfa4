import type { StyleProp, ViewStyle } from 'react-native';
import type { Thumb } from '@/features/content/data/types';

/** What a card for a kind of document gets: "LessonCard", "InsightCard" and the like. */
export type FeedCardProps = { data: Thumb; currentlyOnScreen?: boolean; isCommentable?: boolean };

/** What a template gets that a document of type "card" names. Hosts differ: in the chat only `data`, `docId` and the looks are there. */
export type CardTemplateProps<Data> = {
  data?: Data;
  docId?: string;
  document?: Thumb;
  currentlyOnScreen?: boolean;
  /** Asks the host to close the card. */
  handleClose?: () => void;
  /** Called by a card that is pressable as a whole, for a press that it has no use for. */
  onPassivePress?: () => void;
  /** Room is left for the comments that the feed draws below. */
  isCommentable?: boolean;
  /** A preview: nothing is recorded, and there is nothing to press but the card itself. */
  noActions?: boolean;
  /** A narrower place than the feed. */
  width?: number;
  carrouselStyle?: StyleProp<ViewStyle>;
  containerStyle?: StyleProp<ViewStyle>;
};
