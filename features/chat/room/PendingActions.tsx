import { Fragment } from 'react';
import { Pressable, ScrollView, Text, useWindowDimensions, View } from 'react-native';
import { shallowEqual, useSelector } from 'react-redux';
import { Icon } from '@/common/components/icons/Icon';
import { usePopover } from '@/common/components/popover/usePopover';
import { SwipeArea } from '@/common/components/lists/SwipeArea';
import { TemplateSlot } from '@/common/components/templates';
import { Touchable } from '@/common/components/buttons/Touchable';
import { useCloseOnBlur } from '@/common/components/hooks/useCloseOnBlur';
import { useOneOpenRow } from '@/common/components/lists/useOneOpenRow';
import { handedOverQuestions } from '@/features/ask/data/askChanges';
import { GestureRoot } from '@/platform/gestures/GestureRoot';
import { Modal } from '@/platform/views/Modal';
import { useLocalize, useSelect } from '@/src/state/storeHooks';
import { findConversation } from '../data/conversations';
import type { ConversationAction } from '../data/types';
import { pendingActionsStyles } from './PendingActions.styles';

const keyOf = ({ notion, type }: ConversationAction) => `${notion}_${type}`.toLowerCase();

/** A button that counts the tasks awaiting the user in a conversation, and lists them when pressed. */
export function PendingActions({ conversationId }: { conversationId: string }) {
  const t = useLocalize();
  const handedOver = useSelector(handedOverQuestions, shallowEqual);
  const waiting = (useSelect(findConversation, conversationId)?.actions ?? []).filter(
    ({ refId }) => !Object.hasOwn(handedOver, refId ?? ''),
  );
  const { setSwipeable } = useOneOpenRow();
  const { ref, open, close, popover } = usePopover();
  useCloseOnBlur(close);
  const window = useWindowDimensions();
  // Position the modal's close button exactly over the button that opened the modal.
  const { py, height } = popover.elementInfo ?? {};
  const bottom = window.height - (py ?? window.height) - (height ?? 0);
  const sheet = pendingActionsStyles.style;
  return (
    <>
      {waiting.length > 0 && (
        <View ref={ref} collapsable={false} style={sheet.place}>
          <Touchable
            accessibilityLabel={t('conversation_waiting', { count: waiting.length })}
            onPress={open}
            style={sheet.button}
          >
            <Icon icon="checklist" size={25} style={sheet.glyph} />
            <Text aria-hidden allowFontScaling={false} style={sheet.badge}>
              {waiting.length}
            </Text>
          </Touchable>
        </View>
      )}
      <Modal
        transparent
        visible={popover.visible}
        animationType="fade"
        statusBarTranslucent
        navigationBarTranslucent
        onRequestClose={close}
      >
        <GestureRoot>
          <Pressable aria-hidden tabIndex={-1} onPress={close} style={sheet.backdrop} />
          <View pointerEvents="box-none" style={[sheet.foot, { paddingBottom: bottom }]}>
            <Touchable accessibilityLabel={t('close')} onPress={close} style={sheet.button}>
              <Icon icon="close" size={18} />
            </Touchable>
            <View style={sheet.pointer} />
            <View style={sheet.box}>
              <SwipeArea>
                <ScrollView bounces={false}>
                  {waiting.map((item, index) => (
                    <Fragment key={`${keyOf(item)} ${item.refId}`}>
                      {index > 0 && <View style={sheet.rule} />}
                      <TemplateSlot
                        category="conversation_action"
                        name={keyOf(item)}
                        props={{ item, closeModal: close, setSwipeable }}
                      />
                    </Fragment>
                  ))}
                </ScrollView>
              </SwipeArea>
            </View>
          </View>
        </GestureRoot>
      </Modal>
    </>
  );
}
