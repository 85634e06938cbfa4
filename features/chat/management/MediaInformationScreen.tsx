import { ScrollView, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ImageOpti } from '@/common/components/pictures/ImageOpti';
import { Notice } from '@/common/components/page/Notice';
import { Page } from '@/common/components/page/Page';
import { customFormattedDate } from '@/src/core/dates';
import type { Translate } from '@/src/core/translate';
import type { ScreenProps } from '@/src/services/navigation/featureNavigation';
import { useLocalize, useSelect } from '@/src/state/storeHooks';
import { attachmentOf, mediaTypeOf } from '../data/conversationMedia';
import { selectors } from '../data/conversations';
import { type ChatMessage, mediaOf } from '../data/types';
import { detailStyles } from './detail.styles';
import { DetailRow } from './DetailRow';

/** "12_index0" as `messageId` means the first image of message 12. `goBack` replaces the normal back navigation. */
type Params = { messageId?: string; goBack?: (messageId: string) => void };

/** Shows one image of a conversation with its metadata. */
export default function MediaInformationScreen({ route }: ScreenProps<Params>) {
  const t = useLocalize();
  const { bottom } = useSafeAreaInsets();
  const { messageId, goBack } = route.params ?? {};
  const entry = useSelect(selectors.messageById, messageId);
  const lines = linesOf(entry, t);
  const url = lines.find(([name]) => name === 'url')?.[1];
  const sheet = detailStyles.style;
  return (
    <Page onBack={messageId && goBack ? () => goBack(messageId) : undefined}>
      {entry ? (
        <ScrollView contentContainerStyle={[sheet.facts, { paddingBottom: bottom + 24 }]}>
          {url && (
            <View style={sheet.frame}>
              <ImageOpti source={{ uri: url }} format="card" style={sheet.framed} />
            </View>
          )}
          {lines.map(([name, value]) => (
            <DetailRow key={name} label={`media_info_${name}`} value={value} />
          ))}
        </ScrollView>
      ) : (
        <Notice icon="chat" text="message_gone" />
      )}
    </Page>
  );
}

/** The metadata rows of an image. Other attachment types have none. */
function linesOf(entry: ChatMessage | undefined, t: Translate): readonly (readonly [name: string, value: string])[] {
  const attachment = attachmentOf(entry);
  if (!entry || !attachment || mediaTypeOf(attachment) !== 'image') return [];
  const { name, size, mime, url, uri } = mediaOf(attachment);
  const bytes = Number.parseInt(String(size), 10);
  const lines = [
    ['title', name],
    ['size', bytes > 0 ? `${(bytes / 1000).toFixed(2)}${t('size_unit_small')}` : undefined],
    ['date', customFormattedDate(entry.sortDate, t('moment_calendar_day_month_year_hour_minutes'), t('moment_locale'))],
    ['mime', mime],
    ['url', url ?? uri],
  ] as const;
  return lines.flatMap(([label, value]) => (value ? [[label, value] as const] : []));
}
