import { LumacrestStyle } from '../theme/LumacrestStyle';

export const applyButtonStyles = new LumacrestStyle({
  layer: { position: 'absolute', left: 0, right: 0, bottom: 40, alignItems: 'center' },
  button: { minWidth: '20rem', boxShadow: '0px 10px 20px rgba(201, 3, 34, 0.35)' },
});
