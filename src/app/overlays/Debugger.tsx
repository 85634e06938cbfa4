import { ScrollView, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { type Connected, connected } from '@/common/components/connected';
import { Icon } from '@/common/components/Icon';
import { Touchable } from '@/common/components/Touchable';
import * as grants from '@/features/people/data/grants';
import * as me from '@/features/people/data/me';
import { device } from '@/platform/device';
import * as app from '@/src/state/app';
import { debuggerStyles } from './Debugger.styles';

type Root = Parameters<typeof grants.selectors.hasGrant>[0];

const mapSelectors = {
  messages: app.selectors.messages,
  messageIds: app.selectors.messageIds,
  userId: me.selectors.userId,
  isDeveloper: (state: Root) => grants.selectors.hasGrant(state, 'devNurv'),
};
const mapActions = { clearAll: app.actions.clearAllMessages };

type Props = Connected<typeof mapSelectors, typeof mapActions> & { env: string };

/** The app's log, for developers on their own device. */
function DebuggerView({ env, messages, messageIds, userId, isDeveloper, clearAll, t }: Props) {
  const { top } = useSafeAreaInsets();
  const sheet = debuggerStyles.style;

  const oldest = messages[messageIds[0] ?? 0];
  if (!isDeveloper || !oldest) return null;
  const { brand, model, systemVersion, version, build } = device;
  const title = ['Env:', env, brand, model, systemVersion, `v${[version, build].filter(Boolean).join('.')}`, `UID:${userId}`];
  return (
    <View style={[sheet.panel, { paddingTop: top, backgroundColor: sheet[oldest.type].backgroundColor }]}>
      <View style={sheet.header}>
        <Text style={sheet.title}>{title.filter(Boolean).join(' ')}</Text>
        <Touchable accessibilityLabel={t('close')} onPress={clearAll}>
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

export const Debugger = connected(mapSelectors, mapActions, DebuggerView);
