/*
 * Edits two fields through one list: card kinds go to `pageTypes`, other types to `types`, and
 * 'card' in `types` is kept in step with `pageTypes`.
 */
import { useLocalize } from '@/src/state/storeHooks';
import { CARD_TYPES, type FilterChange, toggled } from '../data/draftFilter';
import { CheckListPage } from './CheckListPage';
import type { FilterPageProps } from './filterTemplate';

/** The drafts filter page for document types, such as lessons. The kinds of card, such as quizzes, come last. */
export default function DocumentFilterTypeTemplate(page: FilterPageProps) {
  const t = useLocalize();
  const { types = [], pageTypes = [] } = page.params;
  function changesFor(value: string, isChosen: boolean): FilterChange[] {
    if (!CARD_TYPES.includes(value)) return [[['types'], toggled(types, value, isChosen)]];
    const cardTypes = toggled(pageTypes, value, isChosen);
    const change: FilterChange = [['pageTypes'], cardTypes];
    // Ticking a first card kind also adds 'card' to `types`. A second kind finds 'card' there and
    // changes `pageTypes` only. When `cardTypes` becomes null, 'card' is taken out again.
    return cardTypes && types.includes('card')
      ? [change]
      : [change, [['types'], toggled(types, 'card', cardTypes !== null)]];
  }
  const choices = [...(page.mockItem.data?.types ?? []), ...CARD_TYPES].map((value) => ({ value, label: t(value) }));
  return <CheckListPage page={page} choices={choices} paths={[['pageTypes'], ['types']]} changesFor={changesFor} />;
}
