import { ScrollView, Text, View } from 'react-native';
import { PrimaryButton } from '@/common/components/buttons/PrimaryButton';
import { useLocalize } from '@/src/state/storeHooks';
import { invitesStyles } from '../invites.styles';
import { TitleDescription } from '../TitleDescription';
import { useCopy } from '../useCopy';

type Props = { code: string; datas?: { title?: string; description?: string; onCopyText?: string } };

/** Shows the invite code with a copy button. */
export default function DirectShareTemplate({ code, datas }: Props) {
  const t = useLocalize();
  const { isCopied, copy } = useCopy(code);
  if (!datas) return null;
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
