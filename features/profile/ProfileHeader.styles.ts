import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';
import { texts } from '@/common/components/theme/texts';

const over = { position: 'absolute', top: 0, bottom: 0, left: 0, right: 0 } as const;

export const profileHeaderStyles = new LumacrestStyle({
  // The header is first in the tree, so that screen readers start with it. `zIndex` puts it on top of the content.
  header: { position: 'absolute', top: 0, left: 0, right: 0, zIndex: 1 },
  // The background extends one point below the header, so that its border lines up with that of other headers.
  background: {
    ...over,
    bottom: -1,
    backgroundColor: 'white',
    borderBottomWidth: 1,
    borderBottomColor: 'rgba(42, 42, 42, 0.1)',
  },
  row: {
    height: 60,
    paddingHorizontal: 20,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  back: { zIndex: 1 },
  over,
  center: { ...over, alignItems: 'center', justifyContent: 'center' },
  title: { ...texts.title, maxWidth: '100% - 180' },
  dark: { color: '$iconColor' },
  light: { color: 'white' },
});
