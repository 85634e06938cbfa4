import { useEffect, useRef } from 'react';
import { Animated, ScrollView, type ScrollViewInstance, View } from 'react-native';
import { useAnimatedValue } from '@/common/components/hooks/useAnimatedValue';
import type { UserRecord } from '@/features/people/data/userRecord';
import type { PickableConversation } from './pickerParams';
import { pickerStyles } from './picker.styles';
import { UserItem } from './UserItem';

const HEIGHT = 90;

type Props = {
  people: readonly UserRecord[];
  conversations: readonly PickableConversation[];
  onRemovePerson: (user: UserRecord) => void;
  onRemoveConversation: (conversation: PickableConversation) => void;
};

/** A horizontal strip of the selected people and conversations. Collapses when the selection is empty. */
export function SelectionStrip({ people, conversations, onRemovePerson, onRemoveConversation }: Props) {
  const isOpen = people.length + conversations.length > 0;
  const height = useAnimatedValue(0);
  useEffect(() => {
    Animated.timing(height, { toValue: isOpen ? HEIGHT : 0, duration: 500, useNativeDriver: false }).start();
  }, [height, isOpen]);
  const strip = useRef<ScrollViewInstance>(null);
  const width = useRef(0);
  /** Scroll a newly selected item into view. */
  function follow(newWidth: number) {
    if (newWidth > width.current) strip.current?.scrollToEnd();
    width.current = newWidth;
  }
  return (
    <Animated.View aria-hidden={!isOpen} style={{ height, overflow: 'hidden' }}>
      <ScrollView
        ref={strip}
        horizontal
        onContentSizeChange={follow}
        showsHorizontalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
      >
        <View style={pickerStyles.style.chosen}>
          {people.map((user) => (
            <UserItem
              key={user.userId}
              item={{ type: 'MONO', users: [user] }}
              label={user.profile?.firstName}
              handleClose={() => onRemovePerson(user)}
            />
          ))}
          {conversations.map((conversation) => (
            <UserItem
              key={`c${conversation.conversationId}`}
              item={conversation}
              handleClose={() => onRemoveConversation(conversation)}
            />
          ))}
        </View>
      </ScrollView>
    </Animated.View>
  );
}
