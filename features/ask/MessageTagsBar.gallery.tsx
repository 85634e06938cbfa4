import { useEffect, useState } from 'react';
import { useAppDispatch } from '@/src/state/storeHooks';
import { actions } from './data/autocomplete';
import type { ChosenTag } from './data/suggestions';
import { MessageTagsBar } from './MessageTagsBar';

const FOUND = [
  { tagId: '1', title: 'Face care' },
  { tagId: '2', title: 'Lips' },
];
const LONG = { title: 'Everything that we have learnt about the care of very dry hands in winter' };

function Bar({
  chosen = [],
  isCollapsed,
  canSend = false,
}: {
  chosen?: readonly ChosenTag[];
  isCollapsed?: boolean;
  canSend?: boolean;
}) {
  const dispatch = useAppDispatch();
  const [selection, setSelection] = useState(chosen);
  useEffect(() => dispatch(actions.loadAutocompleteSuccess(FOUND)), [dispatch]);
  return (
    <MessageTagsBar
      hint="ask_choose_tag"
      selection={selection}
      onChange={setSelection}
      isCollapsed={isCollapsed}
      onSend={canSend ? setSelection : undefined}
    />
  );
}

export const states = {
  'Nothing chosen': () => <Bar />,
  'Chosen, ready to send': () => <Bar chosen={[...FOUND, LONG]} canSend />,
  'While the user writes elsewhere': () => <Bar chosen={FOUND.slice(0, 1)} isCollapsed />,
};
