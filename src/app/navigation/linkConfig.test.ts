import type { AppNavigationConfig } from '@/src/services/navigation/featureNavigation';
import { createLinkConfig } from './linkConfig';

test.each([
  [{ type: 'lesson', docId: 7 }, '//learning/7'],
  [{ type: 'file', docIds: ['9', '10'] }, '//file/9'],
  [{ type: 'lesson' }, '//home'],
  [{ type: 'constructor', docId: 7 }, '//home'],
  [undefined, '//home'],
])(
  'a push notification opens the document that it refers to, or else the home screen: payload %o opens %s',
  (additionalData, path) => {
    const { newDocumentAdmin, adminDocumentMessage } = createLinkConfig({ blackList: {} } as AppNavigationConfig);
    expect([newDocumentAdmin?.({ additionalData }), adminDocumentMessage?.({ additionalData })]).toEqual([path, path]);
  },
);
