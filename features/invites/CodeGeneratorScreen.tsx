import { useEffect, useState } from 'react';
import { Text, View } from 'react-native';
import { Page } from '@/common/components/page/Page';
import { TemplateSlot } from '@/common/components/templates';
import { Touchable } from '@/common/components/buttons/Touchable';
import { useOwnRequest } from '@/common/components/hooks/useOwnRequest';
import * as app from '@/src/state/app';
import { useAppDispatch, useLocalize, useSelect } from '@/src/state/storeHooks';
import { actions, CREATE_CODE, type InviteCodeFlow, LOAD_FLOW, selectors } from './data/trainerCode';
import type { NewCode } from './data/trainerCodeForms';
import { invitesStyles } from './invites.styles';

/** Creates an invite code, then offers ways to share it. */
export default function CodeGeneratorScreen() {
  const dispatch = useAppDispatch();
  const flow = useSelect(selectors.flow);
  const code = useSelect(selectors.code);
  const state = useSelect(app.selectors.listState, LOAD_FLOW, true);
  const { isRunning, error } = useOwnRequest(CREATE_CODE);
  const load = () => dispatch(actions.loadTrainerCodeFlow());
  useEffect(() => dispatch(actions.loadTrainerCodeFlow()), [dispatch]);
  const handleSubmit = (wanted: NewCode) => dispatch(actions.createTrainerCode(wanted));
  return (
    <Page state={flow ? 'complete' : state} onRetry={load}>
      {flow && code && <ShareCodeScreen code={code} flow={flow} />}
      {flow && !code && (
        <TemplateSlot
          category="codeGenerator"
          name="CodeSetupTemplate"
          props={{
            ...flow.codeSetup,
            handleSubmit,
            isSending: isRunning,
            problem: error || undefined,
          }}
        />
      )}
    </Page>
  );
}

function ShareCodeScreen({ code, flow }: { code: string; flow: InviteCodeFlow }) {
  const t = useLocalize();
  const [page, setPage] = useState(0);
  const routes = flow.shareCode.routes ?? [];
  const component = routes[page]?.component ?? '';
  const sheet = invitesStyles.style;
  return (
    <>
      {routes.length > 1 && (
        <View accessibilityRole="tablist" style={sheet.tabs}>
          {routes.map(({ title }, index) => (
            <Touchable
              key={title}
              accessibilityRole="tab"
              aria-selected={index === page}
              onPress={() => setPage(index)}
              style={[sheet.tab, index === page && sheet.tabSelected]}
            >
              <Text numberOfLines={1} style={[sheet.tabLabel, index === page && sheet.tabLabelSelected]}>
                {t(title)}
              </Text>
            </Touchable>
          ))}
        </View>
      )}
      <TemplateSlot
        key={component}
        category="codeGenerator"
        name={component}
        props={{ code, ...(flow[component] as object) }}
      />
    </>
  );
}
