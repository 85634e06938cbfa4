import { DateText } from '@/common/components/text/DateText';
import { IconButton } from '@/common/components/buttons/IconButton';
import { LayoutFullscreenPlayer } from '@/common/components/media/LayoutFullscreenPlayer';
import { PagedList } from '@/common/components/lists/PagedList';
import { PageSlot } from '@/common/components/player/PageSlot';
import { SearchBar } from '@/common/components/fields/SearchBar';
import { UserCard } from '@/common/components/people/UserCard';
import { lightHaptic } from '@/platform/system/haptics';

/**
 * Listing a widely used component here keeps it in the main bundle. Otherwise code splitting would make it one more
 * small file to fetch before a screen can open. Listed components are still evaluated only on first use. Don't add
 * anything that pulls in a large library.
 */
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
