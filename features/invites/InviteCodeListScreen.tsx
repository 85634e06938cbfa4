import { useEffect, useState } from 'react';
import { Text, View } from 'react-native';
import { useIsScreenFocused } from '@/common/components/hooks/useIsScreenFocused';
import { DeletableRow } from '@/common/components/lists/DeletableRow';
import { Page } from '@/common/components/page/Page';
import { PagedList } from '@/common/components/lists/PagedList';
import { PrimaryButton } from '@/common/components/buttons/PrimaryButton';
import { SwipeArea } from '@/common/components/lists/SwipeArea';
import { type SetSwipeable, useOneOpenRow } from '@/common/components/lists/useOneOpenRow';
import { VerificationModal } from '@/common/components/dialogs/VerificationModal';
import { customFormattedDate } from '@/src/core/dates';
import { useRouter } from '@/src/services/navigation/useRouter';
import * as app from '@/src/state/app';
import { useAppDispatch, useLocalize, useSelect } from '@/src/state/storeHooks';
import { useDateLocale } from '@/src/state/useLang';
import { actions, type Invite, LOAD_CODES, selectors } from './data/trainerCode';
import { invitesStyles } from './invites.styles';
import { useCopy } from './useCopy';

/** Lists the user's invite codes and lets the user delete them. */
export default function InviteCodeListScreen() {
  const t = useLocalize();
  const dispatch = useAppDispatch();
  const { navigate } = useRouter();
  const { setSwipeable, closeRow } = useOneOpenRow();
  const [deleteItem, setDeleteItem] = useState<Invite | null>(null);
  const inviteCodes = useSelect(selectors.inviteCodes);
  const state = useSelect(app.selectors.listState, LOAD_CODES, true);
  const load = () => dispatch(actions.loadInviteCodes());
  const isScreenFocused = useIsScreenFocused();
  useEffect(() => {
    if (isScreenFocused) dispatch(actions.loadInviteCodes());
  }, [isScreenFocused, dispatch]);

  function askFirst(invite: Invite) {
    closeRow();
    setDeleteItem(invite);
  }
  const keep = () => setDeleteItem(null);
  function withdraw() {
    if (deleteItem) dispatch(actions.deleteInviteCode(deleteItem.inviteId));
    keep();
  }
  const sheet = invitesStyles.style;
  return (
    <Page>
      <SwipeArea>
        <PagedList
          ids={(inviteCodes ?? []).map((invite) => ({ key: invite.inviteId, invite }))}
          state={state}
          renderItem={({ invite }) => <InviteRow invite={invite} setSwipeable={setSwipeable} onDelete={askFirst} />}
          onLoadMore={load}
          onRefresh={load}
          onScrollBeginDrag={closeRow}
          empty={{ icon: 'add-contact', text: 'invite_code_empty' }}
          contentContainerStyle={sheet.list}
        />
      </SwipeArea>
      {(inviteCodes !== null || state === 'failed') && (
        <PrimaryButton
          label={t('invite_create_code')}
          onPress={() => navigate('codeGeneratorCategory')}
          style={sheet.create}
        />
      )}
      <VerificationModal
        visible={deleteItem !== null}
        descriptionStart={t('invite_code_description_start')}
        descriptionMiddle={deleteItem?.code}
        descriptionEnd={t('invite_code_description_end')}
        leftButtonType="secondary"
        leftButtonLabel={t('invite_code_cancel')}
        onPressLeft={keep}
        rightButtonType="primary"
        rightButtonLabel={t('invite_code_delete')}
        onPressRight={withdraw}
        onPressClose={keep}
      />
    </Page>
  );
}

type RowProps = { invite: Invite; setSwipeable: SetSwipeable; onDelete: (invite: Invite) => void };

/** One invite code. A press copies it; swiping left reveals the delete button. */
function InviteRow({ invite, setSwipeable, onDelete }: RowProps) {
  const t = useLocalize();
  const locale = useDateLocale();
  const { code, endDate, status, tags } = invite;
  const { isCopied, copy } = useCopy(code);
  const sheet = invitesStyles.style;
  return (
    <DeletableRow
      setSwipeable={setSwipeable}
      onPress={copy}
      onDelete={() => onDelete(invite)}
      label="invite_code_delete"
    >
      <View style={[sheet.invite, status === 'ARCHIVED' && sheet.inviteOver]}>
        <View style={sheet.inviteHead}>
          <Text style={sheet.inviteCode}>{code}</Text>
          <Text aria-live="polite" style={sheet.inviteDate}>
            {isCopied
              ? t('code_copied')
              : endDate
                ? customFormattedDate(endDate, 'LL', locale)
                : t('invite_code_no_endDate')}
          </Text>
        </View>
        <Text style={sheet.inviteTags}>
          {tags.length > 0 ? tags.map(({ title }) => title).join(' - ') : t('invite_code_missing')}
        </Text>
      </View>
    </DeletableRow>
  );
}
