import { useWindowDimensions, View } from 'react-native';
import { useStore } from 'react-redux';
import { selectors } from '../../data/conversations';
import { MessageInRoom } from './MessageInRoom';
import { messageListStyles } from './MessageList.styles';
import type { Row } from './rows';

/** Low estimates of a message's height, in points, to render enough messages to fill the screen. */
const BUBBLE_PADDING = 22;
const LINE_HEIGHT = 22;
const HEADER_HEIGHT = 36;
const IMAGE_HEIGHT = 200;
/** Upper estimate of the characters in a line. */
const CHARS_PER_LINE = 42;

/** Shows the newest messages for the few frames until the list has measured its rows. */
export function InitialMessages({ rows }: { rows: readonly Row[] }) {
  const { height } = useWindowDimensions();
  const store = useStore<Parameters<typeof selectors.messageById>[0]>();
  const find = ({ messageId }: Row) => selectors.messageById(store.getState(), messageId);
  let first = rows.length;
  for (let filled = 0, author: string | undefined; first > 0 && filled < height; first -= 1) {
    const { data, user } = find(rows[first - 1]!) ?? {};
    const hasPicture = data?.attachements || ['image', 'video'].includes(data?.attachement?.type ?? '');
    const content = hasPicture ? IMAGE_HEIGHT : LINE_HEIGHT * Math.ceil((data?.text?.length || 1) / CHARS_PER_LINE);
    filled += BUBBLE_PADDING + content + (user?.userId === author ? 0 : HEADER_HEIGHT);
    author = user?.userId;
  }
  return (
    <View aria-hidden pointerEvents="none" style={messageListStyles.style.initialMessages}>
      {rows.slice(first).map((row) => (
        <MessageInRoom key={row.key} row={row} isHighlighted={false} />
      ))}
    </View>
  );
}
