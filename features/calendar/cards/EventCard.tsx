import { Text, View } from 'react-native';
import { Chip } from '@/common/components/Chip';
import { useLocalize, useSelect } from '@/common/components/connected';
import { OptionsPopoverModal } from '@/common/components/popover/OptionsPopoverModal';
import { usePopover } from '@/common/components/popover/usePopover';
import { ShortText } from '@/common/components/ShortText';
import { Touchable } from '@/common/components/Touchable';
import { useRouter } from '@/src/services/navigation/useRouter';
import { type CalendarEvent, colorOf } from '../data/calendarEvent';
import { selectors } from '../data/dayIndex';
import { dateLines } from '../data/eventTexts';
import { useOwnEvent } from '../useOwnEvent';
import { eventCardStyles } from './EventCard.styles';

type Props = { eventId: string; /** Lines of the title. */ lines?: number; /** Its owner can change it from here. */ hasMenu?: boolean };

/** One event on the colour of its type. A press opens it; a long one lets its owner change it. */
export function EventCard({ eventId, lines = 2, hasMenu = true }: Props) {
  const t = useLocalize();
  const { navigate } = useRouter();
  const event = useSelect(selectors.object, eventId);
  const { ref, open, close, popover } = usePopover();
  if (!event) return null;
  const sheet = eventCardStyles.style;
  return (
    <View ref={ref} collapsable={false}>
      <Touchable
        accessibilityRole="link"
        activeOpacity={0.8}
        onPress={() => navigate('event', { ocId: eventId })}
        onLongPress={hasMenu ? open : undefined}
        style={[sheet.card, { backgroundColor: colorOf(event) }]}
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
        {dateLines(event, t).map((line) => (
          <Text key={line} style={sheet.date}>
            {line}
          </Text>
        ))}
      </Touchable>
      {popover.visible && <OwnerMenu event={event} close={close} popover={popover} />}
    </View>
  );
}

type MenuProps = { event: CalendarEvent } & Pick<ReturnType<typeof usePopover>, 'close' | 'popover'>;

/** Nothing for anybody else. */
function OwnerMenu({ event, close, popover }: MenuProps) {
  const t = useLocalize();
  const { isMine, edit, remove } = useOwnEvent(event.ocId, event.owner);
  const option = (key: 'edit' | 'delete', act: () => void) => ({
    key,
    icon: key,
    label: t(key),
    action() {
      close();
      act();
    },
  });
  const options = [option('edit', edit), { ...option('delete', remove), iconStyle: eventCardStyles.style.delete }];
  return <OptionsPopoverModal {...popover} opts={isMine ? options : []} horizontal direction={1} />;
}
