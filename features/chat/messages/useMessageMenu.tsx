import type { ReactNode } from 'react';
import type { AccessibilityActionEvent, GestureResponderEvent } from 'react-native';
import { OptionsPopoverModal } from '@/common/components/popover/OptionsPopoverModal';
import { usePopover } from '@/common/components/popover/usePopover';
import { copyText } from '@/platform/system/clipboard';
import { lightHaptic } from '@/platform/system/haptics';
import { NavigationService } from '@/src/core/NavigationService';
import { useRouter } from '@/src/services/navigation/useRouter';
import { useAppDispatch } from '@/src/state/storeHooks';
import * as conversation from '../data/conversation';
import type { BubbleProps } from './bubbleProps';
import { isForwarded } from './messageKind';
import { getMessageOptions, type MenuKind, type MessageOption, OPTIONS } from './messageOptions';
import { messageBubbleStyles } from './MessageBubble.styles';
import { MESSAGE_ACTIONS } from './selection';

/** Whether a press came from a touch or mouse, as opposed to a keyboard or screen reader. */
const isPointerPress = ({ nativeEvent }: { nativeEvent?: { touches?: unknown; detail?: number } }) =>
  Boolean(nativeEvent?.touches ?? nativeEvent?.detail);

/** A link, mention or button inside a message. VoiceOver reaches it only as an accessibility action of the message. */
type InnerButton = { label: string; press: () => void };

/** A message's long-press menu: spread `target` onto the bubble, and render `renderPopover(bubble)` beside it. */
export function useMessageMenu(
  kind: MenuKind,
  bubble: BubbleProps & { disabled?: boolean },
  buttons: readonly InnerButton[] = [],
) {
  const { message, t, text, isOwner, config, replyToMessage, handleSelect, onDownload } = bubble;
  const { messageId, backEndId, conversationId } = message;
  const dispatch = useAppDispatch();
  const { navigate } = useRouter();
  const { ref, open: measure, close, popover } = usePopover();

  const options = bubble.disabled
    ? []
    : getMessageOptions(kind, {
        messageId,
        isOwner,
        isForwarded: isForwarded(message),
        canDownload: Boolean(onDownload),
        canReport: config.chatReportMessage === 'true',
        hasDetails: NavigationService.hasRoute('messageDetail'),
        // A battle is private to its players, so it cannot be forwarded.
        hasTransfer: NavigationService.hasRoute('messageTransfer') && message.reference?.notion !== 'BattleInstance',
      });
  const effects: Record<MessageOption, () => void> = {
    copy: () => copyText(text),
    download: () => onDownload?.(),
    edit: () => handleSelect(messageId, MESSAGE_ACTIONS.UPDATE, text),
    select: () => handleSelect(messageId),
    details: () => navigate('messageDetail', { messageId, conversationId, backEndId }),
    report: () => dispatch(conversation.actions.reportMessage(messageId)),
    transfer: () =>
      navigate('messageTransfer', {
        onlyRecent: true,
        messageIds: [messageId],
        backEndIds: [backEndId],
        conversationId,
      }),
    reply: () => replyToMessage({ messageId, backEndId }),
    delete: () => dispatch(conversation.actions.deleteMessage(conversationId, messageId)),
  };

  const open = () => {
    if (options.length === 0) return;
    lightHaptic();
    measure();
  };
  const target = {
    ref,
    onLongPress: open,
    onPress: (event: GestureResponderEvent) => {
      if (!isPointerPress(event)) open();
    },
    accessibilityActions: [
      ...buttons.map(({ label }) => ({ name: label, label })),
      ...options.map((option) => ({ name: option, label: t(OPTIONS[option].label) })),
    ],
    onAccessibilityAction({ nativeEvent: { actionName } }: AccessibilityActionEvent) {
      const button = buttons.find(({ label }) => label === actionName);
      if (button) button.press();
      else effects[actionName as MessageOption]?.();
    },
  };
  const rows = () =>
    options.map((option) => ({
      key: option,
      icon: OPTIONS[option].icon,
      label: t(OPTIONS[option].label),
      style: option === 'delete' && messageBubbleStyles.style.delete,
      action: () => {
        close();
        effects[option]();
      },
    }));
  return {
    open,
    rows,
    isOpen: popover.visible,
    target,
    renderPopover: (copy: ReactNode) =>
      popover.elementInfo && (
        <OptionsPopoverModal {...popover} opts={rows()} horizontal direction={isOwner ? 1 : -1}>
          {copy}
        </OptionsPopoverModal>
      ),
  };
}
