import { ScrollView, Text } from 'react-native';
import { useLocalize, useSelect, useSend } from '@/common/components/connected';
import { Icon } from '@/common/components/Icon';
import { Touchable } from '@/common/components/Touchable';
import * as tagsRef from '@/features/people/data/tagsRef';
import { actions, selectors } from './data/documentDraft';
import { additions } from './data/draftFilter';
import { draftsStyles } from './drafts.styles';

/** What the user has narrowed the list by. A touch takes one thing back. */
export function DraftChips() {
  const t = useLocalize();
  const send = useSend();
  const filter = useSelect(selectors.filter);
  const tags = useSelect(tagsRef.selectors.tags);
  const chips = filter ? additions(filter.params, filter.initialParams) : [];
  if (chips.length === 0) return null;
  const sheet = draftsStyles.style;
  return (
    <ScrollView horizontal showsHorizontalScrollIndicator={false} style={sheet.chips} contentContainerStyle={sheet.chipsContent}>
      {chips.map(({ key, value, rest }) => {
        const label = tags[value]?.title ?? t(value);
        return (
          <Touchable key={key} accessibilityLabel={t('filter_take_back', { title: label })} onPress={() => send(actions.changeFilter(rest))} style={sheet.chip}>
            <Text numberOfLines={1} style={sheet.chipText}>
              {label}
            </Text>
            <Icon icon="close" size={9} style={sheet.chipGlyph} />
          </Touchable>
        );
      })}
    </ScrollView>
  );
}
