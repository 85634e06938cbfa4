import { LumacrestStyle } from '../theme/LumacrestStyle';

const fill = { position: 'absolute', top: 0, left: 0, width: '100%', height: '100%' } as const;

export const templateHeaderStyles = new LumacrestStyle({
  fill,
  panel: { ...fill, backgroundColor: 'white', boxShadow: '0px 0px 10px rgba(42, 42, 42, 0.2)' },
  bar: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: 20, paddingBottom: 10 },
  button: { padding: 5 },
  elapsedTime: { flex: 1, marginRight: 20, textAlign: 'right', fontSize: 12 },
});

export const templateFooterStyles = new LumacrestStyle({
  footer: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 20,
    paddingVertical: 10,
    borderTopWidth: 1,
    borderTopColor: '$templateBorderColor',
    backgroundColor: 'white',
  },
  icon: { color: '$textColor' },
  hidden: { opacity: 0 },
});

export const templateLayoutStyles = new LumacrestStyle({
  page: { flex: 1 },
  floatingHeader: { position: 'absolute', top: 0, left: 0, right: 0 },
  floatingFooter: { position: 'absolute', bottom: 0, left: 0, right: 0 },
});
