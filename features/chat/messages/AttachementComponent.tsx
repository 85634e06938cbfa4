import { use } from 'react';
import { Text, View } from 'react-native';
import { ErrorBoundary } from '@/common/components/page/ErrorBoundary';
import { Icon } from '@/common/components/icons/Icon';
import { IconButton } from '@/common/components/buttons/IconButton';
import { ImageOpti } from '@/common/components/pictures/ImageOpti';
import { Touchable } from '@/common/components/buttons/Touchable';
import * as me from '@/features/people/data/me';
import * as meProfile from '@/features/people/data/meProfile';
import { VideoThumbnail } from '@/platform/media/VideoThumbnail';
import { getFullName } from '@/src/core/getFullName';
import { useLocalize, useSelect } from '@/src/state/storeHooks';
import { selectors } from '../data/conversations';
import { attachementStyles } from './AttachementComponent.styles';
import { type Quotable, quoteOf } from './quote';
import { ShowMessage } from './showMessage';

type Props = {
  /** The quoted message. Pass `messageId` instead if only the id is known. */
  message?: Quotable | null;
  messageId?: string | null;
  /** Called when the user removes the quote from a reply. Without `onCancel`, the quote has no remove button. */
  onCancel?: () => void;
  /** True inside a message bubble: the quote then has the bubble's colours and can be pressed. */
  messageStyle?: boolean;
  isOwner?: boolean;
};

const findQuoted = (
  state: Parameters<typeof selectors.messageById>[0],
  message: Quotable | null | undefined,
  messageId: string | null | undefined,
) => (message ? selectors.quotedMessage(state, message) : selectors.messageById(state, messageId));

/** The message that a reply quotes, above the input or in the reply's bubble. In the bubble, a press jumps to it. */
export const AttachementComponent = (props: Props) => (
  <ErrorBoundary>
    <Quoted {...props} />
  </ErrorBoundary>
);

function Quoted({ message, messageId, onCancel, messageStyle = false, isOwner = false }: Props) {
  const t = useLocalize();
  const quoted = useSelect(findQuoted, message, messageId);
  const myId = useSelect(me.selectors.userId);
  const { firstName } = useSelect(meProfile.selectors.profile);
  const show = use(ShowMessage);
  const quote = quoted && quoteOf(t, quoted, firstName);
  if (!quote) return null;
  const sheet = attachementStyles.style;
  const colour = messageStyle && isOwner && sheet.white;
  const id = quoted.messageId ?? quoted.backEndId;
  const look = [sheet.quote, messageStyle && isOwner && sheet.own];
  const content = (
    <>
      <View style={sheet.words}>
        <Text numberOfLines={1} style={[sheet.author, colour]}>
          {quoted.user?.userId === myId ? t('you') : getFullName(quoted.user)}
        </Text>
        <View style={sheet.line}>
          {quote.icon && <Icon icon={quote.icon} size={16} style={[sheet.icon, colour]} />}
          <Text numberOfLines={2} style={[sheet.text, colour]}>
            {quote.text}
          </Text>
        </View>
      </View>
      {quote.picture && <ImageOpti source={{ uri: quote.picture }} format="smallThumb" style={sheet.picture} />}
      {quote.video && <VideoThumbnail uri={quote.video} style={sheet.picture} />}
      {onCancel && (
        <IconButton
          icon="close"
          size={18}
          accessibilityLabel={t('reply_cancel')}
          iconStyle={sheet.cancel}
          onPress={onCancel}
        />
      )}
    </>
  );
  // Not a disabled `Touchable`: to screen readers, the remove button in it would be disabled too.
  if (!messageStyle || !show || !id) return <View style={look}>{content}</View>;
  return (
    <Touchable activeOpacity={0.7} onPress={() => show(id)} style={look}>
      {content}
    </Touchable>
  );
}
