import { useEffect } from 'react';
import { ScrollView, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Notice } from '@/common/components/page/Notice';
import { Page } from '@/common/components/page/Page';
import { Touchable } from '@/common/components/buttons/Touchable';
import { UserCard } from '@/common/components/people/UserCard';
import { NavigationService } from '@/src/core/NavigationService';
import { customFormattedDate } from '@/src/core/dates';
import type { ScreenProps } from '@/src/services/navigation/featureNavigation';
import { useRouter } from '@/src/services/navigation/useRouter';
import * as appConfig from '@/src/state/appConfig';
import { useAppDispatch, useLocalize, useSelect } from '@/src/state/storeHooks';
import { useAppConfig } from '@/src/state/useAppConfig';
import { attachmentOf } from '../data/conversationMedia';
import { actions, selectors } from '../data/conversations';
import { type ChatMessage, mediaOf } from '../data/types';
import { contentOf } from '../messages/messageKind';
import { MessageBody } from '../messages/MessageBody';
import { detailStyles } from './detail.styles';
import { DetailRow } from './DetailRow';
import { ReadLists } from './ReadLists';

/** For a message with several images or videos, `index` selects the one to show. */
type Params = { messageId?: string; conversationId?: string; backEndId?: string | null; index?: number };

const nothing = () => {};

/** A message's details: author, time, attachment and read receipts. */
export default function MessageDetailScreen({ route }: ScreenProps<Params>) {
  const { messageId = '', conversationId = '', index } = route.params ?? {};
  const dispatch = useAppDispatch();
  const message = useSelect(selectors.messageById, messageId);
  const entry = useSelect(selectors.messageById, index === undefined ? messageId : `${messageId}_index${index}`);
  const backEndId = message?.backEndId ?? route.params?.backEndId ?? null;
  useEffect(
    () => dispatch(actions.getReadDate(messageId, conversationId, backEndId)),
    [dispatch, messageId, conversationId, backEndId],
  );
  return (
    <Page>
      {message && entry ? <Detail message={message} entry={entry} /> : <Notice icon="chat" text="message_gone" />}
    </Page>
  );
}

function Detail({ message, entry }: { message: ChatMessage; entry: ChatMessage }) {
  const t = useLocalize();
  const { navigate } = useRouter();
  const { bottom } = useSafeAreaInsets();
  const { config } = useAppConfig();
  const { user, sortDate } = message;
  const format = (tokens: string) => customFormattedDate(sortDate, tokens, t('moment_locale'));
  const openAuthor = () => user && navigate('userProfile', { userId: user.userId });
  const sheet = detailStyles.style;
  return (
    <ScrollView contentContainerStyle={[sheet.content, { paddingBottom: bottom + 24 }]}>
      <View style={sheet.head}>
        <Touchable
          disabled={!user || !NavigationService.hasRoute('userProfile')}
          onPress={openAuthor}
          style={sheet.author}
        >
          <UserCard data={user} optText={format('HH:mm')} picContainerStyle={sheet.picture} nameStyle={sheet.name} />
        </Touchable>
        <Text style={sheet.weekday}>{t(format('dddd'))}</Text>
      </View>
      <Preview {...{ entry, config }} />
      <Attachment entry={entry} />
      <ReadLists message={message} />
    </ScrollView>
  );
}

/** Renders the message as in the room. Not interactive, except for playing a voice message. */
function Preview({ entry, config }: { entry: ChatMessage; config: appConfig.AppConfig }) {
  const t = useLocalize();
  const item = entry.attachement;
  const shown = item ? { ...entry, data: { ...entry.data, attachement: item, attachements: undefined } } : entry;
  const isAudio = contentOf(shown)?.kind === 'MessageAudio';
  return (
    <View pointerEvents={isAudio ? 'auto' : 'none'} style={detailStyles.style.preview}>
      <MessageBody
        message={shown}
        t={t}
        isOwner={false}
        label=""
        config={config}
        canSwipe={false}
        isLocked
        replyToMessage={nothing}
        handleSelect={nothing}
      />
    </View>
  );
}

const MEGABYTE = 1024 ** 2;

function Attachment({ entry }: { entry: ChatMessage }) {
  const t = useLocalize();
  const { attachements } = entry.data;
  const attachment = attachmentOf(entry) ?? (attachements?.length === 1 ? attachements[0] : undefined);
  if (!attachment) return null;
  const { name, mime, size } = mediaOf(attachment);
  const bytes = mime?.startsWith('audio/') ? Number.NaN : Number.parseInt(String(size), 10);
  const lines = [
    ['filename', name],
    ['media_info_mime', mime],
    ['media_info_size', Number.isNaN(bytes) ? undefined : `${(bytes / MEGABYTE).toFixed(2)} MB`],
  ] as const;
  const sheet = detailStyles.style;
  return (
    <View style={sheet.section}>
      <Text accessibilityRole="header" aria-level={2} style={sheet.heading}>
        {t('details')}
      </Text>
      {lines.map(([label, value]) => value && <DetailRow key={label} label={label} value={value} />)}
    </View>
  );
}
