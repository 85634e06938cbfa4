import { LumacrestStyle } from '../theme/LumacrestStyle';

const behind = { position: 'absolute', top: 0, bottom: 0, flexDirection: 'row' } as const;

export const cellWrapperStyles = new LumacrestStyle({
  row: { width: '100%', overflow: 'hidden', backgroundColor: 'white' },
  left: { ...behind, left: 0 },
  right: { ...behind, right: 0 },
  content: { flexDirection: 'row', paddingLeft: 20, paddingRight: 8, backgroundColor: 'white' },
  wide: { paddingLeft: 0, paddingRight: 0, borderBottomWidth: 1, borderBottomColor: '$hairlineColor' },
  children: { flex: 1 },
  // The separator runs from the start of the row's text to the edge of the screen.
  border: { position: 'absolute', left: 82, right: 0, bottom: 0, height: 1, backgroundColor: '$hairlineColor' },
});
