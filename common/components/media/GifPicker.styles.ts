import { LumacrestStyle } from '../theme/LumacrestStyle';
import { DRAG_HANDLE } from '../theme/indicators';

export const gifPickerStyles = new LumacrestStyle({
  header: { paddingBottom: 12 },
  handle: { ...DRAG_HANDLE, marginVertical: 12 },
  content: { flex: 1 },
  row: { flexDirection: 'row', gap: 8, marginBottom: 8 },
  cell: { overflow: 'hidden', borderRadius: 8 },
  picture: { width: '100%', height: '100%' },
  ground: { backgroundColor: '$groupsBackgroundColor' },
  tabs: { flexDirection: 'row', borderTopWidth: 1, borderColor: '$groupsBackgroundColor' },
  tab: { flex: 1, height: 52, alignItems: 'center', justifyContent: 'center' },
  chosen: { color: '$accentColor' },
  other: { color: '$chatIconColor' },
});
