import { useRoute } from '@react-navigation/native';
import { Animated, Text } from 'react-native';
import { CellWrapper } from '@/common/components/lists/CellWrapper';
import { Touchable } from '@/common/components/buttons/Touchable';
import { UserCard } from '@/common/components/people/UserCard';
import type { SetSwipeable } from '@/common/components/lists/useOneOpenRow';
import * as navigation from '@/src/state/navigation';
import { useAppDispatch, useLocalize, useSelect } from '@/src/state/storeHooks';
import * as conversation from '../data/conversation';
import { findConversation } from '../data/conversations';
import { profileStyles } from './profile.styles';

type Props = {
  conversationId: string;
  userId: string;
  isMe: boolean;
  /** Adds a swipe action that opens a chat with the member. */
  canContact: boolean;
  /** Adds a swipe action that removes the member from the conversation. */
  canRemove: boolean;
  onPress?: (userId: string) => void;
  setSwipeable: SetSwipeable;
  closeRow: () => void;
};

const ACTION_WIDTH = 110;

/** A row in a conversation's member list. */
export function MemberRow({
  conversationId,
  userId,
  isMe,
  canContact,
  canRemove,
  onPress,
  setSwipeable,
  closeRow,
}: Props) {
  const t = useLocalize();
  const dispatch = useAppDispatch();
  const route = useRoute();
  const member = useSelect(findConversation, conversationId)?.users?.find((each) => each.userId === userId);
  const sheet = profileStyles.style;
  const actions = [
    {
      name: 'remove',
      isOffered: canRemove,
      run: () => dispatch(conversation.actions.conversationRemoveUsers(conversationId, [userId])),
    },
    {
      name: 'contact',
      isOffered: canContact,
      run: () =>
        dispatch(navigation.actions.replace(route.key, undefined, 'conversationRoom', { newUserIds: [userId] })),
    },
  ].filter(({ isOffered }) => isOffered && !isMe);

  const renderActions = (offset: Animated.Value) =>
    actions.map(({ name, run }, index) => (
      <Animated.View
        key={name}
        style={{
          transform: [
            {
              translateX: offset.interpolate({
                inputRange: [-ACTION_WIDTH * actions.length, 0],
                outputRange: [0, ACTION_WIDTH * (actions.length - index)],
                extrapolate: 'clamp',
              }),
            },
          ],
        }}
      >
        <Touchable
          onPress={() => {
            closeRow();
            run();
          }}
          style={[sheet.action, name === 'remove' && sheet.remove]}
        >
          <Text style={name === 'remove' ? sheet.removeText : sheet.actionText}>{t(`conversation_${name}_user`)}</Text>
        </Touchable>
      </Animated.View>
    ));
  return (
    <CellWrapper
      onPress={onPress && (() => onPress(userId))}
      noOvershoot
      border
      renderRightActions={actions.length > 0 ? renderActions : undefined}
      setSwipeable={setSwipeable}
      accessibilityActions={actions.map(({ name }) => ({ name, label: t(`conversation_${name}_user`) }))}
      onAccessibilityAction={({ nativeEvent }) => actions.find(({ name }) => name === nativeEvent.actionName)?.run()}
    >
      <UserCard
        data={member}
        showUserStatus={!isMe}
        picContainerStyle={sheet.memberPicture}
        nameStyle={sheet.memberName}
        containerStyle={sheet.member}
      />
    </CellWrapper>
  );
}
