import { DateText } from '@/common/components/text/DateText';
import { IconButton } from '@/common/components/buttons/IconButton';
import { LayoutFullscreenPlayer } from '@/common/components/media/LayoutFullscreenPlayer';
import { PagedList } from '@/common/components/lists/PagedList';
import { PageSlot } from '@/common/components/player/PageSlot';
import { SearchBar } from '@/common/components/fields/SearchBar';
import { UserCard } from '@/common/components/people/UserCard';
import { lightHaptic } from '@/platform/system/haptics';

/** Keeps small, widely used components in the main bundle, so that screens don't have to load them separately. */
export const commonComponents = () => [
  DateText,
  IconButton,
  LayoutFullscreenPlayer,
  PagedList,
  PageSlot,
  SearchBar,
  UserCard,
  lightHaptic,
];
