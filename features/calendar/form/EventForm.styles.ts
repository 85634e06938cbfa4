import { LumacrestStyle } from '@/common/components/theme/LumacrestStyle';
import { MUTED_TEXT_COLOR } from '@/common/components/theme/mutedTextColor';
import { texts } from '@/common/components/theme/texts';

const LINE = { borderBottomWidth: 1, borderBottomColor: '$hairlineColor' } as const;

export const eventFormStyles = new LumacrestStyle({
  screen: { flex: 1, backgroundColor: 'white' },
  cover: { height: 200, flexDirection: 'row', alignItems: 'flex-end', gap: 12, padding: 12 },
  onCover: { flex: 1 },
  picture: { position: 'absolute', top: 0, right: 0, bottom: 0, left: 0 },
  camera: {
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 8,
    backgroundColor: 'rgba(0, 0, 0, 0.45)',
  },
  cameraGlyph: { color: 'white' },

  fields: { paddingHorizontal: '$screenPadding', paddingBottom: 40 },
  unsent: { ...texts.note, paddingTop: 16, color: '$accentColor' },
  title: { ...texts.headline, ...LINE, paddingVertical: 16, outlineStyle: 'solid', outlineWidth: 0 },
  row: { ...LINE, minHeight: 56, flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 12 },
  label: { ...texts.body, minWidth: 56 },
  switchedOff: { color: MUTED_TEXT_COLOR },
  value: { ...texts.name, flex: 1, textAlign: 'right', color: '$accentColor' },
  description: { ...texts.body, paddingVertical: 16 },
  /** At its maximum height, the description fits between the header and the keyboard. */
  descriptionBox: { ...LINE, minHeight: 100, maxHeight: 290 },
});
