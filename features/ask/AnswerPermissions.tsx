import { ScrollView, Text, View } from 'react-native';
import { SwitchButton } from '@/common/components/buttons/SwitchButton';
import { Touchable } from '@/common/components/buttons/Touchable';
import { useAutoRetry } from '@/common/components/hooks/useAutoRetry';
import { LoadFailure } from '@/common/components/page/LoadFailure';
import { LoadingOrOffline } from '@/common/components/page/LoadingOrOffline';
import * as app from '@/src/state/app';
import { useAppDispatch, useLocalize, useSelect } from '@/src/state/storeHooks';
import { answerStyles } from './AnswerScreen.styles';
import { actions, LOAD_OPTIONS, selectors } from './data/answerPermissions';
import type { AnswerPermissionItem } from './data/documentRules';

const MODES = ['public', 'private'] as const;

/** The form in which an expert chooses who may read an answer: only the user who asked, or a wider group. */
export function AnswerPermissions() {
  const t = useLocalize();
  const dispatch = useAppDispatch();
  const accessMode = useSelect(selectors.accessMode);
  const isKnown = useSelect(selectors.isKnown);
  const groups = useSelect(selectors.groups);
  const itemsById = useSelect(selectors.itemsById);
  const sheet = answerStyles.style;
  return (
    <ScrollView contentContainerStyle={sheet.permissions}>
      <View accessibilityRole="radiogroup" style={sheet.modes}>
        {MODES.map((mode) => {
          const isChosen = mode === accessMode;
          return (
            <Touchable
              key={mode}
              accessibilityRole="radio"
              aria-checked={isChosen}
              onPress={() => dispatch(actions.updateAccessMode(mode))}
              style={[sheet.mode, isChosen && sheet.chosenMode]}
            >
              <Text style={[sheet.modeText, isChosen && sheet.chosenText]}>{t(mode)}</Text>
            </Touchable>
          );
        })}
      </View>
      {accessMode === 'private' ? (
        <Text style={sheet.notice}>{t('permissions_private')}</Text>
      ) : !isKnown ? (
        <MissingOptions />
      ) : (
        groups.map(({ title, items }, index) => (
          <SwitchGroup
            key={index}
            title={title}
            items={items.map((id) => itemsById[id])}
            onChange={({ tagId }, value) => dispatch(actions.updateToogle(tagId, value))}
          />
        ))
      )}
    </ScrollView>
  );
}

/** Loads the options again until they are there. */
function MissingOptions() {
  const dispatch = useAppDispatch();
  const isLoading = useSelect(app.selectors.listState, LOAD_OPTIONS, true) === 'loading';
  const load = () => dispatch(actions.hookStart());
  useAutoRetry(!isLoading, load);
  return isLoading ? <LoadingOrOffline /> : <LoadFailure onRetry={load} />;
}

type GroupProps = {
  title?: string;
  items: readonly (AnswerPermissionItem | undefined)[];
  onChange: (item: AnswerPermissionItem, value: boolean) => void;
};

function SwitchGroup({ title, items, onChange }: GroupProps) {
  const sheet = answerStyles.style;
  return (
    <View style={sheet.group}>
      {title ? <Text style={sheet.groupTitle}>{title}</Text> : null}
      {items.map(
        (item) =>
          item && (
            <SwitchButton
              key={item.tagId}
              containerStyle={sheet.item}
              label={item.title}
              value={item.value}
              onValueChange={(value) => onChange(item, value)}
            />
          ),
      )}
    </View>
  );
}
