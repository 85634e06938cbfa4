import { Text, View } from 'react-native';
import { useLocalize } from '../connected';
import { Icon, type IconName } from '../icons/Icon';
import { ImageOpti } from '../pictures/ImageOpti';
import { noticeStyles } from './Notice.styles';
import { SecondaryButton } from '../buttons/SecondaryButton';

export type NoticeProps = {
  icon?: IconName;
  /** URL of an image to show instead of the icon. */
  picture?: string;
  /** Translation key of what there is to say. */
  text: string;
  /** Of what follows it; else the text with the key "…_hint", where there is one. */
  hint?: string;
  /** What there is to do about it; the label is a translation key. */
  action?: { label: string; onPress: () => void };
  /** A quieter second way on. */
  otherAction?: { label: string; onPress: () => void };
};

/** Stands where content would: says why there is none, and what to do. */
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
