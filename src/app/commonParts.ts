import { DateText } from '@/common/components/text/DateText';
import { IconButton } from '@/common/components/buttons/IconButton';
import { LayoutFullscreenPlayer } from '@/common/components/media/LayoutFullscreenPlayer';
import { PagedList } from '@/common/components/lists/PagedList';
import { PageSlot } from '@/common/components/player/PageSlot';
import { SearchBar } from '@/common/components/fields/SearchBar';
import { UserCard } from '@/common/components/people/UserCard';
import { tapFinger } from '@/platform/system/haptics';

/**
 * What many pages are drawn with comes with the app: each of these parts by itself would be one more small file to fetch
 * before a page can open. None of them runs before it is used. Leave out what brings a large library along.
 */
export const commonParts = () => [
  DateText,
  IconButton,
  LayoutFullscreenPlayer,
  PagedList,
  PageSlot,
  SearchBar,
  UserCard,
  tapFinger,
];
