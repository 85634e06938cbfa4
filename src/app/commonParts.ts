import { DateText } from '@/common/components/DateText';
import { IconButton } from '@/common/components/IconButton';
import { LayoutFullscreenPlayer } from '@/common/components/media/LayoutFullscreenPlayer';
import { PagedList } from '@/common/components/PagedList';
import { PageSlot } from '@/common/components/player/PageSlot';
import { SearchBar } from '@/common/components/SearchBar';
import { UserCard } from '@/common/components/UserCard';
import { tapFinger } from '@/platform/haptics';

/**
 * What many pages are drawn with comes with the app: each of these parts by itself would be one more small file to fetch
 * before a page can open. None of them runs before it is used. Leave out what brings a large library along.
 */
export const commonParts = () => [DateText, IconButton, LayoutFullscreenPlayer, PagedList, PageSlot, SearchBar, UserCard, tapFinger];
