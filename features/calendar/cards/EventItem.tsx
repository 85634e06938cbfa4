import { Text, View } from 'react-native';
import { Chip } from '@/common/components/buttons/Chip';
import { OptionsPopoverModal } from '@/common/components/popover/OptionsPopoverModal';
import { usePopover } from '@/common/components/popover/usePopover';
import { ShortText } from '@/common/components/text/ShortText';
import { Touchable } from '@/common/components/buttons/Touchable';
import { useRouter } from '@/src/services/navigation/useRouter';
import { useLocalize } from '@/src/state/storeHooks';
import { type CalendarEvent, colorOf } from '../data/calendarEvent';
import { dateLines } from '../data/eventTexts';
import { CALENDAR_FILTER } from '../useMonths';
import { useOwnEvent } from '../useOwnEvent';
import { withObjectCore } from '../withObjectCore';
import { eventItemStyles } from './EventItem.styles';

type Props = {
  eventId: string;
  event: CalendarEvent | null;
  /** Gives the card a fixed height, with the times on a line of their own. */
  fixHeight?: boolean;
  /** The maximum number of lines for the title. */
  lines?: number;
  /** The name of the event list in the store that this card belongs to. Passed on to the edit form. */
  filterName?: string;
};

/** An event card. A press opens the event; for its owner, a long press opens a menu to edit or delete it. */
export const EventItem = withObjectCore('eventId', 'event')(EventCard);

function EventCard({ eventId, event, fixHeight = false, lines = 2, filterName = CALENDAR_FILTER }: Props) {
  const t = useLocalize();
  const { navigate } = useRouter();
  const { ref, open, close, popover } = usePopover();
  if (!event) return null;
  const sheet = eventItemStyles.style;
  return (
    <View ref={ref} collapsable={false}>
      <Touchable
        accessibilityRole="link"
        activeOpacity={0.8}
        onPress={() => navigate('event', { ocId: eventId })}
        onLongPress={open}
        style={[sheet.card, fixHeight && sheet.fixed, { backgroundColor: colorOf(event) }]}
      >
        <Chip
          tags={[{ title: t(`event_type_${event.type}`) }, { title: event.data.univers?.[0]?.title }]}
          maxTags={3}
          style={sheet.chips}
          background={sheet.chip}
        />
        <ShortText lines={lines} style={sheet.title}>
          {event.title}
        </ShortText>
        {dateLines(event, t, fixHeight).map((line) => (
          <Text key={line} style={sheet.date}>
            {line}
          </Text>
        ))}
      </Touchable>
      {popover.visible && <OwnerMenu event={event} filterName={filterName} close={close} popover={popover} />}
    </View>
  );
}

type MenuProps = { event: CalendarEvent; filterName: string } & Pick<
  ReturnType<typeof usePopover>,
  'close' | 'popover'
>;

/** The edit and delete menu. Empty unless the user owns the event. */
function OwnerMenu({ event, filterName, close, popover }: MenuProps) {
  const t = useLocalize();
  const { isMine, edit, remove } = useOwnEvent(event.ocId, event.owner, filterName);
  const option = (key: 'edit' | 'delete', act: () => void) => ({
    key,
    icon: key,
    label: t(key),
    action() {
      close();
      act();
    },
  });
  const options = [option('edit', edit), { ...option('delete', remove), iconStyle: eventItemStyles.style.delete }];
  return <OptionsPopoverModal {...popover} opts={isMine ? options : []} horizontal direction={1} />;
}
