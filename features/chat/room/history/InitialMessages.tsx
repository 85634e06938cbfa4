import { useWindowDimensions, View } from 'react-native';
import { useStore } from 'react-redux';
import { selectors } from '../../data/conversations';
import { MessageInRoom } from './MessageInRoom';
import { messageListStyles } from './MessageList.styles';
import type { Row } from './rows';

/** What a message takes up at least: its frame, a line of text, and what stands above the first one of an author. */
const FRAME = 22;
const LINE = 22;
const HEAD = 36;
const PICTURE = 200;
/** Letters in a line, at most. */
const LETTERS = 42;

/**
 * The newest messages, at the very place where the list shows them a few frames later, when it has measured its rows.
 * Touches go through to the list, and screen readers wait for it.
 */
export function InitialMessages({ rows }: { rows: readonly Row[] }) {
  const { height } = useWindowDimensions();
  const store = useStore<Parameters<typeof selectors.messageById>[0]>();
  const find = ({ messageId }: Row) => selectors.messageById(store.getState(), messageId);
  let first = rows.length;
  for (let filled = 0, author: string | undefined; first > 0 && filled < height; first -= 1) {
    const { data, user } = find(rows[first - 1]!) ?? {};
    const hasPicture = data?.attachements || ['image', 'video'].includes(data?.attachement?.type ?? '');
    const content = hasPicture ? PICTURE : LINE * Math.ceil((data?.text?.length || 1) / LETTERS);
    filled += FRAME + content + (user?.userId === author ? 0 : HEAD);
    author = user?.userId;
  }
  return (
    <View aria-hidden pointerEvents="none" style={messageListStyles.style.firstLook}>
      {rows.slice(first).map((row) => (
        <MessageInRoom key={row.key} row={row} isMarked={false} />
      ))}
    </View>
  );
}
