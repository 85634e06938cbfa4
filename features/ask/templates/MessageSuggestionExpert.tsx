import { View } from 'react-native';
import { ProfileLink } from '@/common/components/people/ProfileLink';
import { SecondaryButton } from '@/common/components/buttons/SecondaryButton';
import { UserCard } from '@/common/components/people/UserCard';
import { useLocalize } from '@/src/state/storeHooks';
import type { Choice } from '../AskRow';
import type { ExpertProposal } from '../data/suggestions';
import { suggestionStyles } from './suggestions.styles';

type Props = { values?: readonly ExpertProposal[]; onPress?: (choice: Choice) => void };

/** Lists the suggested experts. The user can send the question to one of them. */
export default function MessageSuggestionExpert({ values = [], onPress }: Props) {
  const t = useLocalize();
  const isBusy = values.some(({ status }) => status);
  const sheet = suggestionStyles.style;
  return values.map((expert) => {
    const { userId, profile, status } = expert;
    return (
      <View key={userId} style={sheet.expert}>
        <ProfileLink userId={userId} style={sheet.expertCard}>
          <UserCard data={expert} optText={profile?.resume} showUserStatus />
        </ProfileLink>
        <SecondaryButton
          level="secondary"
          label={t(status ? 'expert_contacted' : 'expert_contact')}
          enabled={!isBusy}
          onPress={() => onPress?.({ type: 'experts', userId, profile })}
          style={sheet.contact}
        />
      </View>
    );
  });
}
