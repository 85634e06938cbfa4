/*
 * Connects the plain `ToggleButton` to the store, the translations and the router. The like and
 * bookmark buttons take their state and `toggle` from the hooks in `useDocumentMarks`, the comment
 * button reads selectors and opens a route, and the share button only calls its parent. No button
 * keeps local state, so a press shows only when the store changes.
 */
import type { StyleProp, TextStyle } from 'react-native';
import * as comments from '@/features/content/data/comments';
import * as document from '@/features/content/data/document';
import * as preview from '@/features/content/data/preview';
import { useRouter } from '@/src/services/navigation/useRouter';
import { useLocalize, useSelect } from '@/src/state/storeHooks';
import type { TouchableProps } from '../buttons/Touchable';
import { getVoteNumber } from './getVoteNumber';
import { ToggleButton } from './ToggleButton';
import { toggleButtonStyles } from './ToggleButton.styles';
import { useBookmark, useLike } from './useDocumentMarks';

type Props = {
  docId: string;
  /** White icon and text, for dark backgrounds. */
  whiteMod?: boolean;
  withShadow?: boolean;
  size?: number;
  hitSlop?: TouchableProps['hitSlop'];
};

function ToogleLikeButton({ docId, whiteMod = false, ...rest }: Props) {
  const t = useLocalize();
  const { isLiked, count, toggle } = useLike(docId);
  const sheet = toggleButtonStyles.style;
  // `rest` is spread first so that the props set here win over it. The visible count is shortened
  // but the spoken one is not: 1234 likes show as "1k", while the label receives 1234. `white`
  // takes precedence over `liked`, so on dark backgrounds only the filled icon marks a like.
  return (
    <ToggleButton
      {...rest}
      icon={isLiked ? 'heart-filled' : 'heart'}
      isOn={isLiked}
      text={getVoteNumber(count)}
      accessibilityLabel={t(isLiked ? 'document_liked' : 'document_like', { count })}
      onPress={toggle}
      iconStyle={whiteMod ? sheet.white : isLiked && sheet.liked}
      styleText={whiteMod && sheet.white}
    />
  );
}

function ToogleBookmarkButton({ docId, whiteMod = false, color, ...rest }: Props & { color?: StyleProp<TextStyle> }) {
  const t = useLocalize();
  const { isKept, toggle } = useBookmark(docId);
  const sheet = toggleButtonStyles.style;
  // `color` comes last in the array and so overrides both the white and the kept colour.
  return (
    <ToggleButton
      {...rest}
      icon={isKept ? 'bookmark-filled' : 'bookmark'}
      isOn={isKept}
      accessibilityLabel={t(isKept ? 'document_bookmarked' : 'document_bookmark')}
      onPress={toggle}
      iconStyle={[whiteMod ? sheet.white : isKept && sheet.kept, color]}
    />
  );
}

/** A document's share button. It shares nothing itself: the parent does that in `onSharePress`. */
function ToogleShareButton({
  whiteMod = false,
  size,
  onSharePress,
}: Pick<Props, 'docId' | 'whiteMod' | 'size'> & { onSharePress: () => void }) {
  const t = useLocalize();
  // Without `isOn` the icon keeps its default state of false and does not bounce.
  return (
    <ToggleButton
      icon="share"
      size={size}
      accessibilityLabel={t('share')}
      onPress={onSharePress}
      iconStyle={whiteMod && toggleButtonStyles.style.white}
    />
  );
}

function ToogleCommentButton({ docId, whiteMod = false, ...rest }: Props) {
  const t = useLocalize();
  const { deepNavigate } = useRouter();
  // The inner `useSelect` reads the document's own comment number, which the `count` selector
  // receives as an argument. Both are hooks and must run on every render.
  const count = useSelect(comments.selectors.count, docId, useSelect(document.selectors.comment, docId));
  // Tells an unknown count from a real zero: a count of 0 is hidden until the messages are loaded,
  // and is then shown as "0".
  const isLoaded = useSelect(comments.selectors.flatMessages, docId) !== null;
  const documentName = useSelect(preview.selectors.documentById, docId)?.title ?? '';
  const sheet = toggleButtonStyles.style;
  return (
    <ToggleButton
      {...rest}
      icon="comment"
      text={count === 0 && !isLoaded ? '' : getVoteNumber(count)}
      accessibilityLabel={t('document_comments', { count })}
      onPress={() =>
        deepNavigate('comments', { docId, title: 'comments_header_title', titleComplement: { documentName } })
      }
      iconStyle={whiteMod && sheet.white}
      styleText={whiteMod && sheet.white}
    />
  );
}

/** A document's action buttons. They read from the store, so all buttons of one document stay in sync. */
export const ToggleButtonConnect = {
  Like: ToogleLikeButton,
  Bookmark: ToogleBookmarkButton,
  Share: ToogleShareButton,
  Comment: ToogleCommentButton,
};
