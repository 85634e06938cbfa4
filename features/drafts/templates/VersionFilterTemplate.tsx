/*
 * Lists the served kinds of versions followed by `EVERY_VERSION`, and writes the tapped one to the
 * filter as a whole object.
 */
import { useLocalize } from '@/common/components/connected';
import { CheckItem } from '@/common/components/filters/CheckItem';
import { ChoicePage } from '@/common/components/filters/ChoicePage';
import { EVERY_VERSION, USUAL_VERSION, type VersionChoice } from '../data/draftFilter';
import { reportChoice } from '../usage';
import { type FilterPageProps, useFilterTitle } from './useListFilter';

/** The page on which one of the kinds of versions is chosen, or all of them. */
export default function VersionFilterTemplate({ mockItem, params, onParamsChange, onPressBack }: FilterPageProps) {
  const t = useLocalize();
  // The usual version is stored as no `version` key at all, so `others` is both the reset value
  // and the result of choosing the usual one. Reset is offered only while a `version` is set.
  const { version, ...others } = params;
  const inForce = version?.name ?? USUAL_VERSION;
  function choose(choice: VersionChoice) {
    reportChoice(choice.name);
    // Building on `others` keeps the remaining filter fields, such as the chosen languages,
    // unchanged.
    onParamsChange(choice.name === USUAL_VERSION ? others : { ...others, version: choice });
  }
  return (
    <ChoicePage
      title={useFilterTitle(mockItem)}
      items={[...(mockItem.criterias ?? []), EVERY_VERSION]}
      keyOf={({ name }) => name}
      textOf={({ name }) => t(name)}
      onReset={version && (() => onParamsChange(others))}
      onPressBack={onPressBack}
      renderItem={(choice) => <CheckItem isOnly title={t(choice.name)} isSelected={choice.name === inForce} onPress={() => choose(choice)} />}
    />
  );
}
