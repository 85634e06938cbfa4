import type { ReactNode } from 'react';
import { View } from 'react-native';
import { AppConstants } from '@/src/core/constants';
import ArticleTemplate from './article/ArticleTemplate';
import SliderFullScreenTemplate from './fullScreen/SliderFullScreenTemplate';

const picture = (name: string) => `${AppConstants.IMAGE_OPTI_USE_FOR}shop/${name}.jpg`;
const SIZE = {
  pageWidth: 320,
  pageHeight: 640,
  headerHeight: 64,
  footerHeight: 60,
  pageIndex: 0,
  subPageIndex: 0,
  isNotVisible: false,
  onNext: () => {},
};
const WORDS =
  'A client who asks for a night cream wants to know how it feels before she hears what it does. Let her try it first.';

const Phone = ({ children }: { children: ReactNode }) => (
  <View style={{ width: SIZE.pageWidth, height: SIZE.pageHeight, overflow: 'hidden' }}>{children}</View>
);

const article = () => ({
  header: { type: 'image', url: picture('1') },
  content: [
    { type: 'text', theme: 'title', content: 'Let her try' },
    { type: 'text', theme: 'regular', content: WORDS },
    { type: 'text', theme: 'subtitle', content: 'And then?' },
    { type: 'text', content: 'Words without a look of their own.' },
    { type: 'image', url: picture('1') },
    { type: 'link', text: 'The whole guide', content: 'https://example.com' },
    { type: 'unknown' },
  ],
});
const card = () => ({
  type: 'imageFullScreenMarker',
  image: { url: picture('1') },
  pointsByImage: [
    { x: 0.5, y: 0.3, description: 'Big boxes, seen from afar' },
    { x: 0.1, y: 0.8, description: 'Refills' },
  ],
});

export const states = {
  Article: () => (
    <Phone>
      <ArticleTemplate {...SIZE} data={article()} />
    </Phone>
  ),
  'Article without a picture': () => (
    <Phone>
      <ArticleTemplate {...SIZE} data={{ content: article().content }} />
    </Phone>
  ),
  'Picture with words': () => (
    <Phone>
      <SliderFullScreenTemplate
        {...SIZE}
        data={{
          cards: [
            { type: 'imageFullScreen', image: { url: picture('1') }, title: 'Say it tonight', description: WORDS },
          ],
        }}
      />
    </Phone>
  ),
  'Picture with spots': () => (
    <Phone>
      <SliderFullScreenTemplate {...SIZE} data={{ cards: [card()] }} />
    </Phone>
  ),
};
