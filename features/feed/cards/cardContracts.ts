import type { StyleProp, ViewStyle } from 'react-native';
import type { Thumb } from '@/features/content/data/types';

/** The props of the card for a document type: "LessonCard", "InsightCard" and so on. */
export type FeedCardProps = { data: Thumb; currentlyOnScreen?: boolean; isCommentable?: boolean };

/** The props of a feed card's template. All are optional: a card in a chat message, for example, has no `document`. */
export type CardTemplateProps<Data> = {
  data?: Data;
  docId?: string;
  document?: Thumb;
  currentlyOnScreen?: boolean;
  /** Asks the parent to close the card. */
  handleClose?: () => void;
  /** Called when a press does nothing in the card itself. A modal around the card can then close. */
  onPassivePress?: () => void;
  /** True if the feed renders a comments section below the card. */
  isCommentable?: boolean;
  /** True in a preview: nothing is sent to the back end, and the like, bookmark and share buttons are hidden. */
  noActions?: boolean;
  /** The card's width, for containers narrower than the feed. */
  width?: number;
  carrouselStyle?: StyleProp<ViewStyle>;
  containerStyle?: StyleProp<ViewStyle>;
};
