import { useEffect, useState } from 'react';
import { ComboBox } from '@/common/components/fields/ComboBox';
import { ErrorField } from '@/common/components/fields/ErrorField';
import { ICON_NAMES } from '@/common/components/icons/Icon';
import { KeyboardScrollView } from '@/common/components/fields/KeyboardScrollView';
import { PrimaryButton } from '@/common/components/buttons/PrimaryButton';
import { SingleTagSelector } from '@/common/components/tags/SingleTagSelector';
import { useHasOwnTags } from '@/common/components/tags/useHasOwnTags';
import * as meTags from '@/features/people/data/meTags';
import * as tagsRef from '@/features/people/data/tagsRef';
import { useTags } from '@/features/people/data/useTags';
import { useAppDispatch, useLocalize, useSelect } from '@/src/state/storeHooks';
import * as translation from '@/src/state/translation';
import { useLang } from '@/src/state/useLang';
import { DatePicker } from '../DatePicker';
import { mergeChoices, pick, resolveChoices, type TagChoice, type TagChoices, toTagField } from '../data/tagChoices';
import type { CodeSetup, InitialState } from '../data/trainerCode';
import type { NewCode } from '../data/trainerCodeForms';
import { invitesStyles } from '../invites.styles';
import { TitleDescription } from '../TitleDescription';

type Props = CodeSetup & {
  isSending: boolean;
  /** The text key of the reason why the code could not be created. */
  problem?: string;
  handleSubmit: (code: NewCode) => void;
};

/** The earliest expiry date: tomorrow at 0:00. With seconds, a date picker that drops them could not pick tomorrow. */
function startOfTomorrow(): Date {
  const now = new Date();
  return new Date(now.getFullYear(), now.getMonth(), now.getDate() + 1);
}
const endOfDay = (date: Date) => new Date(new Date(date).setHours(23, 59, 59, 999));

/** The form for a new invite code: the invitee's language and tags (such as role and shop), and the expiry date. */
export default function CodeSetupTemplate({ datas, initialState, isSending, problem, handleSubmit }: Props) {
  const t = useLocalize();
  const dispatch = useAppDispatch();
  const { lang } = useLang();
  const languages = useSelect(translation.selectors.availableLanguages);
  const own = useSelect(meTags.selectors.tags);
  const hasOwn = useHasOwnTags();
  useEffect(() => dispatch(meTags.actions.requestLoadTags()), [dispatch]);

  // The language picked for the invite code. It is reset when the language of the app changes.
  const [chosen, setChosen] = useState<{ appLang: string; lang?: string }>();
  const codeLang = (chosen?.appLang === lang && chosen.lang) || lang;
  const setLang = (wanted?: string) => setChosen({ appLang: lang, lang: wanted });
  const [picked, setPicked] = useState<TagChoices>([]);
  const [endDate, setEndDate] = useState<Date | null>(null);
  const [tomorrow] = useState(startOfTomorrow);
  const fields = (datas.tags ?? []).map(toTagField);
  const choices = resolveChoices(fields, picked, own);

  function merge(values: InitialState) {
    if (values.tag0 !== undefined) setLang(values.tag0?.title);
    if (values.date !== undefined) setEndDate(values.date ? new Date(values.date) : null);
    setPicked(mergeChoices(fields, picked, values));
  }
  function submit() {
    handleSubmit({
      lang: codeLang as NewCode['lang'],
      tags: choices.flatMap(({ shown }) => (shown ? Number(shown.tagId) : [])),
      endDate: endDate && endOfDay(endDate).toISOString(),
    });
    if (initialState) merge(initialState);
  }
  return (
    <KeyboardScrollView contentContainerStyle={invitesStyles.style.form}>
      <TitleDescription title={datas.title} description={datas.description} />
      <ComboBox
        label={t('onboarding_language_label')}
        placeHolder={t('onboarding_language_placeholder')}
        data={languages}
        value={codeLang}
        labelExtractor={(code) => t(`language_${code}`)}
        icon={ICON_NAMES.DOWN_OPEN}
        onChange={setLang}
      />
      {choices.map(
        (choice, index) =>
          choice.isShown && (
            <TagSelector
              key={index}
              choice={choice}
              own={own}
              onPick={(tag) => setPicked(pick(choices, picked, own, index, tag))}
            />
          ),
      )}
      {datas.endDate && (
        <DatePicker
          value={endDate}
          label={datas.info?.label ?? ''}
          placeholder={datas.info?.placeholder}
          minimumDate={tomorrow}
          lang={lang}
          onChange={setEndDate}
        />
      )}
      <ErrorField value={problem && t(problem)} />
      <PrimaryButton
        label={t('continue')}
        loading={isSending || !hasOwn}
        onPress={submit}
        style={invitesStyles.style.button}
      />
    </KeyboardScrollView>
  );
}

type SelectorProps = { choice: TagChoice; own: readonly meTags.ChosenTag[]; onPick: (tag: tagsRef.Tag | null) => void };

function TagSelector({ choice: { field, parent, shown, hasOptions }, own, onPick }: SelectorProps) {
  const [selectChildren] = useState(tagsRef.createChildSelector);
  const offered = {
    cluster: useTags(field.clusterId).tags,
    children: useSelect(selectChildren, parent?.tagId),
  };
  let tags = field.childOf === undefined ? offered.cluster : offered.children;
  if (!hasOptions) tags = [];
  const isFree = !field.forceDisable || own.some(({ tagId }) => field.enableForTagIds?.includes(tagId));
  return (
    <SingleTagSelector
      level={{
        tags,
        parent: parent as tagsRef.Tag | undefined,
        shown: shown && tags.find(({ tagId }) => tagId === shown.tagId),
      }}
      clusterId={field.clusterId}
      label={field.name}
      placeholder={field.name}
      disabled={!isFree || !hasOptions}
      onPick={onPick}
      onClear={() => onPick(null)}
    />
  );
}
