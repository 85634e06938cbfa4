import { LumacrestStyle } from '../LumacrestStyle';

export const photoEditorStyles = new LumacrestStyle({
  screen: { flex: 1, backgroundColor: 'black' },
  page: { flex: 1 },
  cover: { position: 'absolute', top: 0, right: 0, bottom: 0, left: 0, alignItems: 'center', justifyContent: 'center', backgroundColor: 'black' },
  notice: { flex: 1, justifyContent: 'center', backgroundColor: 'white' },
});
