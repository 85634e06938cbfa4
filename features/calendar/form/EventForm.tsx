import { type ComponentType, useRef } from 'react';
import { Keyboard, Text, TextInput, View } from 'react-native';
import { GrowingInput } from '@/common/components/fields/GrowingInput';
import { KeyboardScrollView } from '@/common/components/fields/KeyboardScrollView';
import { useScrollTheme } from '@/common/components/headers/useScrollTheme';
import { SwitchButton } from '@/common/components/buttons/SwitchButton';
import { MUTED_TEXT_COLOR } from '@/common/components/theme/mutedTextColor';
import { confirmDiscard } from '@/common/components/dialogs/confirmDiscard';
import { useBackButton } from '@/common/components/hooks/useBackButton';
import { useIsScreenFocused } from '@/common/components/hooks/useIsScreenFocused';
import { openUrl } from '@/platform/system/links';
import { useRouter } from '@/src/services/navigation/useRouter';
import { useAppDispatch, useLocalize } from '@/src/state/storeHooks';
import type { CalendarEvent } from '../data/calendarEvent';
import { dayOf, parseDateOnly } from '../data/eventDays';
import { invitationMail } from '../data/eventTexts';
import { actions } from '../data/objectCore';
import { EVENT_GONE } from '../data/ObjectCoreSagas';
import { CreateEventDatePickers } from './CreateEventDatePickers';
import { CreateEventHeader } from './CreateEventHeader';
import { eventFormStyles } from './EventForm.styles';
import { setAllDay } from './eventFormDates';
import { FormCover } from './FormCover';
import { CALENDAR_FILTER } from '../useMonths';
import { useEventForm } from './useEventForm';

type SlotProps = { parentId: string; /** The name of the list from which the event was opened. */ filterName: string };
/** Optional components that a customised app adds to the form: over the cover image, and below the fields. */
export type EventFormSlots = {
  header?: ComponentType<SlotProps>;
  footer?: ComponentType<
    SlotProps & { /** Opens a prefilled invitation email. */ onPressMail: (address: string) => void }
  >;
};
type Props = {
  event: CalendarEvent;
  /** The day of an event without dates, as a date without a time. */
  defaultDate: string;
  filterName?: string;
  slots?: EventFormSlots;
  /** Replaces the default, which shows a new event in the calendar. */
  onPublished?: () => void;
};

/** The form for creating a new event or editing a published one. */
export function EventForm({
  event,
  defaultDate,
  filterName = CALENDAR_FILTER,
  slots: { header: Header, footer: Footer } = {},
  onPublished,
}: Props) {
  const t = useLocalize();
  const dispatch = useAppDispatch();
  const { navigate, goBack } = useRouter();
  const { theme, onScroll } = useScrollTheme(true);
  const isScreenFocused = useIsScreenFocused();
  /** The last question about unsaved changes. If it is open when the save ends, the form closes after the answer. */
  const question = useRef<Promise<boolean>>(undefined);
  const { fields, isNew, isSaving, error, isChanged, discard, ...form } = useEventForm(
    event,
    parseDateOnly(defaultDate),
    ({ start }, wasDraft) => {
      if (wasDraft && onPublished) return onPublished();
      dispatch(actions.clearStepNameHistory());
      // Show a new event on its day in the calendar, unless the user has navigated away meanwhile.
      if (wasDraft && isScreenFocused) navigate('calendar', { day: dayOf(start) });
      else void Promise.resolve(question.current).then(goBack);
    },
  );
  const { title, description, dates } = fields;
  /** Leaving a new event needs no confirmation: its draft is kept for next time. */
  async function leave() {
    if (isNew) return dispatch(actions.goBackStep());
    if (isChanged) {
      question.current = confirmDiscard(t, 'discard_changes');
      if (!(await question.current)) return;
    }
    discard();
    goBack();
  }
  useBackButton(isChanged && !isNew, leave);
  function save() {
    Keyboard.dismiss();
    form.save();
  }
  const invite = (address: string) => void openUrl(invitationMail(address, { title, ...dates }, t)).catch(console.warn);

  const sheet = eventFormStyles.style;
  return (
    <View style={sheet.screen}>
      <KeyboardScrollView onScroll={onScroll}>
        <FormCover event={event}>{Header && <Header parentId={event.ocId} filterName={filterName} />}</FormCover>
        <View pointerEvents={isSaving ? 'none' : 'auto'} style={sheet.fields}>
          {error !== undefined && (
            <Text accessibilityRole="alert" style={sheet.unsent}>
              {t(error === EVENT_GONE ? EVENT_GONE : 'event_unsent')}
            </Text>
          )}
          <TextInput
            accessibilityLabel={t('group_title_placeholder')}
            placeholder={t('group_title_placeholder')}
            placeholderTextColor={MUTED_TEXT_COLOR}
            autoFocus={isNew && title === ''}
            maxLength={255}
            value={title}
            onChangeText={form.setTitle}
            style={sheet.title}
          />
          <View style={sheet.row}>
            <SwitchButton
              label={t('all_day')}
              value={dates.isAllDay}
              textStyle={!dates.isAllDay && sheet.switchedOff}
              onValueChange={(isAllDay) => form.setDates(setAllDay(dates, isAllDay))}
            />
          </View>
          <CreateEventDatePickers dates={dates} onChange={form.setDates} />
          <GrowingInput
            accessibilityLabel={t('add_description_optional')}
            placeholder={t('add_description_optional')}
            value={description}
            onChangeText={form.setDescription}
            style={sheet.description}
            boxStyle={sheet.descriptionBox}
          />
          {Footer && <Footer parentId={event.ocId} filterName={filterName} onPressMail={invite} />}
        </View>
      </KeyboardScrollView>
      <CreateEventHeader config={{ theme }} edit={!isNew} loading={isSaving} onPress={save} dismiss={leave} />
    </View>
  );
}
