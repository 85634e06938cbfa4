import { useEffect, useRef, useState } from 'react';
import { ScrollView, Text, View } from 'react-native';
import { useLocalize } from '@/common/components/connected';
import { PrimaryButton } from '@/common/components/PrimaryButton';
import { copyText } from '@/platform/clipboard';
import { invitesStyles } from '../invites.styles';
import { TitleDescription } from '../TitleDescription';

type Props = { code: string; datas?: { title?: string; description?: string; onCopyText?: string } };

/** Milliseconds for which the user is told that the code was copied. */
const MOMENT = 1000;

/** The code itself, to be copied. */
export default function DirectShareTemplate({ code, datas }: Props) {
  const t = useLocalize();
  const [isCopied, setCopied] = useState(false);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);
  if (!datas) return null;
  function copy() {
    copyText(code);
    setCopied(true);
    clearTimeout(timer.current);
    timer.current = setTimeout(() => setCopied(false), MOMENT);
  }
  const sheet = invitesStyles.style;
  return (
    <ScrollView contentContainerStyle={sheet.share}>
      <TitleDescription title={datas.title} description={datas.description} />
      <View style={sheet.codeBox}>
        <Text selectable style={sheet.code}>
          {code}
        </Text>
      </View>
      <Text aria-live="polite" style={sheet.note}>
        {isCopied && datas.onCopyText}
      </Text>
      <PrimaryButton label={t('copy_code')} onPress={copy} style={sheet.button} />
    </ScrollView>
  );
}
