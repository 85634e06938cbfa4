import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';
import { texts } from '@/common/components/theme/texts';

const SLOT = 52;

export const selectPlayersStyles = new LumacrestStyle({
  list: { paddingBottom: 100 },
  head: {
    ...texts.note,
    paddingTop: 12,
    paddingBottom: 4,
    paddingHorizontal: '$screenPadding',
    fontFamily: '$mediumFont',
  },
  row: { minHeight: 64, flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: '$screenPadding' },
  person: { flex: 1 },
  picture: { width: 40, height: 40, borderRadius: 20, marginRight: 14 },
  name: texts.name,
  role: texts.note,
  foot: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    alignItems: 'center',
    paddingTop: 32,
    paddingHorizontal: '$screenPadding',
  },

  slots: { flexGrow: 0, flexShrink: 0, marginTop: 12, marginBottom: 4 },
  slotRow: { flexGrow: 1, justifyContent: 'center', gap: 12, paddingHorizontal: '$screenPadding' },
  slot: {
    width: SLOT,
    height: SLOT,
    borderRadius: SLOT / 2,
    overflow: 'hidden',
    alignItems: 'center',
    justifyContent: 'center',
  },
  free: { borderWidth: 2, borderStyle: 'dashed', borderColor: '$thirdColor' },
  face: { width: SLOT, height: SLOT },
  number: { ...texts.name, color: '$thirdColor' },
});
