import { ScrollView, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Icon } from '@/common/components/icons/Icon';
import { Touchable } from '@/common/components/buttons/Touchable';
import * as grants from '@/features/people/data/grants';
import * as me from '@/features/people/data/me';
import { device } from '@/platform/system/device';
import * as app from '@/src/state/app';
import { useAppDispatch, useLocalize, useSelect } from '@/src/state/storeHooks';
import { debuggerStyles } from './Debugger.styles';

function Log({ env }: { env: string }) {
  const t = useLocalize();
  const dispatch = useAppDispatch();
  const messages = useSelect(app.selectors.messages);
  const messageIds = useSelect(app.selectors.messageIds);
  const userId = useSelect(me.selectors.userId);
  const { top } = useSafeAreaInsets();
  const sheet = debuggerStyles.style;

  const oldest = messages[messageIds[0] ?? 0];
  if (!oldest) return null;
  const { brand, model, systemVersion, version, build } = device;
  const title = [
    'Env:',
    env,
    brand,
    model,
    systemVersion,
    `v${[version, build].filter(Boolean).join('.')}`,
    `UID:${userId}`,
  ];
  return (
    <View style={[sheet.panel, { paddingTop: top, backgroundColor: sheet[oldest.type].backgroundColor }]}>
      <View style={sheet.header}>
        <Text style={sheet.title}>{title.filter(Boolean).join(' ')}</Text>
        <Touchable accessibilityLabel={t('close')} onPress={() => dispatch(app.actions.clearAllMessages())}>
          <Icon icon="close" />
        </Touchable>
      </View>
      <ScrollView>
        {messageIds.map((id, index) => {
          const { type, text } = messages[id]!;
          return (
            <View key={id} style={[sheet[type], index > 0 && sheet.rule]}>
              <Text style={sheet[`${type}Text`]}>{text}</Text>
            </View>
          );
        })}
      </ScrollView>
    </View>
  );
}

/** The on-device log panel, shown only to users with the developer permission. */
export const Debugger = ({ env }: { env: string }) =>
  useSelect(grants.selectors.hasGrant, 'devNurv') ? <Log env={env} /> : null;
