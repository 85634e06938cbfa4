import { useEffect, useState } from 'react';
import { Text, View } from 'react-native';
import { ChoiceSheet } from '@/common/components/ChoiceSheet';
import { useLocalize, useSelect, useSend } from '@/common/components/connected';
import { Touchable } from '@/common/components/Touchable';
import { useTryAgain } from '@/common/components/useTryAgain';
import { actions, selectors } from '../data/events';
import { eventFormStyles } from './EventForm.styles';

/** What kind of event it is, which gives it its colour. */
export function TypeRow({ value, onChange }: { value: string; onChange: (type: string) => void }) {
  const t = useLocalize();
  const send = useSend();
  const catalogue = useSelect(selectors.typeProprety);
  const types = catalogue ?? {};
  const [isOpen, setOpen] = useState(false);
  useEffect(() => send(actions.requestLoadMock()), [send]);
  useTryAgain(!catalogue, () => send(actions.requestLoadMock()));
  // A type that has kinds of its own only holds them together.
  const parents = new Set(Object.values(types).map(({ parent }) => parent));
  const options = Object.keys(types).flatMap((key) => (parents.has(key) ? [] : [{ value: key, label: t(`event_type_${key}`) }]));
  const sheet = eventFormStyles.style;
  return (
    <>
      <Touchable
        accessibilityLabel={`${t('event_type')}, ${t(`event_type_${value}`)}`}
        disabled={options.length === 0}
        onPress={() => setOpen(true)}
        style={sheet.row}
      >
        <Text style={sheet.label}>{t('event_type')}</Text>
        <View style={[sheet.dot, { backgroundColor: types[value]?.color }]} />
        <Text style={[sheet.value, sheet.type]}>{t(`event_type_${value}`)}</Text>
      </Touchable>
      {isOpen && <ChoiceSheet title={t('event_type')} options={options} value={value} onChoose={onChange} onClose={() => setOpen(false)} />}
    </>
  );
}
