/*
 * Lays out one row with the mark buttons on the left, an optional pending note and the date. The
 * bar reads no like, comment or bookmark state: it passes `docId` down, and each connected button
 * finds its own state in the store.
 */
import { Text, View } from 'react-native';
import type { DateValue } from '@/src/core/dates';
import { useLocalize } from '@/src/state/storeHooks';
import { DateText } from '../text/DateText';
import { feedBarStyles } from './FeedBar.styles';
import { ToggleButtonConnect } from './ToggleButtonConnect';
import { useCanComment } from './useCanComment';

type Props = { docId: string; date?: DateValue; hideLike?: boolean; hideBookmark?: boolean; pending?: boolean };

/** The bar under a feed card: like, comment and bookmark buttons, and the date. */
export function FeedBar({ docId, date, hideLike = false, hideBookmark = false, pending = false }: Props) {
  const t = useLocalize();
  const canComment = useCanComment();
  const sheet = feedBarStyles.style;
  // The buttons' `View` is rendered even when it is empty: with `space-between`, a date that was
  // the only child would move to the left edge.
  return (
    <View style={[sheet.bar, pending && sheet.pendingBar]}>
      <View style={sheet.buttons}>
        {!hideLike && <ToggleButtonConnect.Like docId={docId} />}
        {canComment && <ToggleButtonConnect.Comment docId={docId} />}
        {!hideBookmark && <ToggleButtonConnect.Bookmark docId={docId} />}
      </View>
      {pending && <Text style={sheet.pending}>{t('pending')}</Text>}
      {date !== undefined && <DateText value={date} style={sheet.date} />}
    </View>
  );
}
