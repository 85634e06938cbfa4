import { Text, View } from 'react-native';
import { useLocalize } from '@/src/state/storeHooks';
import { Icon, type IconName } from '../icons/Icon';
import { ImageOpti } from '../pictures/ImageOpti';
import { noticeStyles } from './Notice.styles';
import { SecondaryButton } from '../buttons/SecondaryButton';

export type NoticeProps = {
  icon?: IconName;
  /** URL of an image to show instead of the icon. */
  picture?: string;
  /** Translation key of the message. */
  text: string;
  /** Translation key of the hint below the message. Defaults to `text` plus "_hint", if that key exists. */
  hint?: string;
  /** The main button. Its label is a translation key. */
  action?: { label: string; onPress: () => void };
  /** A secondary button. */
  otherAction?: { label: string; onPress: () => void };
};

/** An empty or error state: explains why there is no content and offers an action. */
export function Notice({ icon, picture, text, hint, action, otherAction }: NoticeProps) {
  const t = useLocalize();
  const hintKey = hint ?? `${text}_hint`;
  const hintText = t(hintKey);
  const sheet = noticeStyles.style;
  return (
    <View aria-live="polite" style={sheet.notice}>
      {picture ? (
        <ImageOpti source={{ uri: picture }} format="card" resizeMode="contain" style={sheet.picture} />
      ) : (
        icon && <Icon icon={icon} size={44} style={sheet.glyph} />
      )}
      <View style={sheet.texts}>
        <Text style={sheet.title}>{t(text)}</Text>
        {hintText !== hintKey && <Text style={sheet.text}>{hintText}</Text>}
      </View>
      {action && <SecondaryButton label={t(action.label)} onPress={action.onPress} />}
      {otherAction && <SecondaryButton level="secondary" label={t(otherAction.label)} onPress={otherAction.onPress} />}
    </View>
  );
}
