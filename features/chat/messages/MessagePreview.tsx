import { Text, View } from 'react-native';
import { Icon } from '@/common/components/Icon';
import { previewOf } from '../messagePreview';
import { MessageBubble } from './MessageBubble';
import { messageBubbleStyles } from './MessageBubble.styles';
import type { BubbleProps } from './bubbleProps';
import type { MenuKind } from './messageOptions';
import { quoteOf } from './quote';
import { useMessageMenu } from './useMessageMenu';

/** Says in words what a message holds. */
export const previewAs = (kind: MenuKind) =>
  function MessagePreview(props: BubbleProps) {
    const menu = useMessageMenu(kind, props);
    const sheet = messageBubbleStyles.style;
    const { message, t } = props;
    const quote = quoteOf(t, { ...message, data: { ...message.data, text: null } });
    const { text, icon } = quote?.text ? quote : previewOf(t, message);
    const textStyle = [sheet.text, props.isOwner && sheet.ownText];
    return (
      <MessageBubble {...props} menu={menu}>
        <View style={sheet.preview}>
          {icon && <Icon icon={icon} size={18} style={props.isOwner ? sheet.ownIcon : sheet.icon} />}
          <Text style={textStyle}>{text}</Text>
        </View>
        {props.text !== '' && props.text !== text && <Text style={[textStyle, sheet.caption]}>{props.text}</Text>}
      </MessageBubble>
    );
  };
