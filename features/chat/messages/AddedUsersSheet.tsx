import { FlatList, Text, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { GestureBottomSheet } from '@/common/components/dialogs/GestureBottomSheet';
import { Touchable } from '@/common/components/buttons/Touchable';
import { UserRow } from '@/common/components/people/UserRow';
import { NavigationService } from '@/src/core/NavigationService';
import { useRouter } from '@/src/services/navigation/useRouter';
import { useLocalize } from '@/src/state/storeHooks';
import { messageNotificationStyles } from './MessageNotification.styles';

type Props = { text: string; userIds: readonly string[]; onClose: () => void };

/** A bottom sheet with the users added to a conversation. Pressing a user opens their profile. */
export function AddedUsersSheet({ text, userIds, onClose }: Props) {
  const t = useLocalize();
  const { navigate } = useRouter();
  const { height: windowHeight } = useWindowDimensions();
  const { bottom } = useSafeAreaInsets();
  const length = userIds.length;
  const height = length < 4 ? ((length + 1) * windowHeight) / 9 : windowHeight / 2;
  const hasProfiles = NavigationService.hasRoute('userProfile');
  const sheet = messageNotificationStyles.style;

  const header = () => (
    <View style={sheet.header}>
      <View style={sheet.handle} />
      <Text style={sheet.title}>{t(`${text}_user${length > 1 ? 's' : ''}_header`, { length })}</Text>
      <View style={sheet.separator} />
    </View>
  );
  const open = (userId: string) => {
    onClose();
    navigate('userProfile', { userId });
  };
  return (
    <GestureBottomSheet
      snapPoints={[height, 0]}
      onCloseEnd={onClose}
      renderHeader={header}
      renderContent={() => (
        <FlatList
          data={userIds}
          keyExtractor={String}
          contentContainerStyle={{ paddingVertical: 8, paddingBottom: bottom + 8 }}
          renderItem={({ item }) => (
            <Touchable disabled={!hasProfiles} onPress={() => open(item)}>
              <UserRow userId={item} containerStyle={sheet.user} pictureStyle={sheet.picture} nameStyle={sheet.name} />
            </Touchable>
          )}
        />
      )}
    />
  );
}
