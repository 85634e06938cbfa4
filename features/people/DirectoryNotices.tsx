import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import { useLocalize } from '@/common/components/connected';
import { Icon, type IconName } from '@/common/components/Icon';
import { Loader } from '@/common/components/Loader';
import { SecondaryButton } from '@/common/components/SecondaryButton';
import { directoryListStyles } from './DirectoryList.styles';
import type { DirectoryState } from './useDirectorySearch';

type Props = { state: DirectoryState; onRetry: () => void };
/** `onUnfilter` is there while filters are in use: then they may be why nobody is. */
type EmptyProps = Props & { onUnfilter?: () => void };

/** In place of an empty list. */
export function EmptyDirectory({ state, onRetry, onUnfilter }: EmptyProps) {
  const t = useLocalize();
  if (state === 'loading' || state === 'waiting') return <Shadows />;
  if (state === 'complete' && onUnfilter) {
    return (
      <Notice icon="filter" title={t('directory_no_match')} text={t('directory_no_match_hint')}>
        <SecondaryButton label={t('directory_unfilter')} onPress={onUnfilter} />
      </Notice>
    );
  }
  if (state === 'complete') return <Notice icon="contact-list" title={t('directory_no_hits')} text={t('directory_no_hits_hint')} />;
  return (
    <Notice icon="replay" title={t('directory_failed')} text={t('directory_failed_hint')}>
      <SecondaryButton label={t('directory_retry')} onPress={onRetry} />
    </Notice>
  );
}

/** Seen by who is faster than the next page. */
export function ListEnd({ state, onRetry }: Props) {
  const t = useLocalize();
  if (state === 'complete') return null;
  return (
    <View style={directoryListStyles.style.footer}>{state === 'failed' ? <SecondaryButton label={t('directory_retry')} onPress={onRetry} /> : <Loader />}</View>
  );
}

type NoticeProps = { icon: IconName; title: string; text: string; children?: ReactNode };

function Notice({ icon, title, text, children }: NoticeProps) {
  const sheet = directoryListStyles.style;
  return (
    <View aria-live="polite" style={sheet.notice}>
      <Icon icon={icon} size={44} style={sheet.noticeGlyph} />
      <Text style={sheet.noticeTitle}>{title}</Text>
      <Text style={sheet.noticeText}>{text}</Text>
      {children}
    </View>
  );
}

const SHADOW_WIDTHS = [150, 120, 170, 135, 160, 110, 145, 125];

/** Where people are about to appear. */
function Shadows() {
  const sheet = directoryListStyles.style;
  return (
    <View aria-hidden>
      {SHADOW_WIDTHS.map((width) => (
        <View key={width} style={sheet.row}>
          <View style={sheet.letter} />
          <View style={sheet.shadowPicture} />
          <View>
            <View style={[sheet.shadowName, { width }]} />
            <View style={[sheet.shadowRole, { width: width + 40 }]} />
          </View>
        </View>
      ))}
    </View>
  );
}
