import { memo } from 'react';
import { Text } from 'react-native';
import { VideoPlayer } from '@/common/components/media/VideoPlayer';
import { useIsCurrentPage } from '@/common/components/player/PageSlot';
import { ArticleAnswerView } from './ArticleAnswerView';
import { type ArticleItem, videoFieldsOf } from './articleData';
import { ArticleLink } from './ArticleLink';
import { articleStyles } from './ArticleTemplate.styles';
import { ZoomableImage } from './ZoomableImage';

type Props = {
  item: ArticleItem;
  /** The width of the article's column. */
  width: number;
  pageWidth: number;
  pageHeight: number;
};

/** The left plus right margin of an image in the column. */
const MARGINS = 40;
const TEXTS = ['title', 'subtitle', 'regular'] as const;
const HEADINGS = {
  title: { role: 'heading' },
  subtitle: { role: 'heading', 'aria-level': 2 },
  regular: undefined,
} as const;

function TextItem({ item: { content, theme = '' } }: Props) {
  const sheet = articleStyles.style;
  const look = TEXTS.find((known) => known === theme.toLowerCase());
  const heading = look && HEADINGS[look];
  if (typeof content !== 'string') return null;
  // Each paragraph is its own `Text`, so that paragraphs get the same spacing as separate text items of the article.
  return content.split(/\n{2,}/).map((paragraph, index) => (
    <Text key={index} {...heading} selectable style={sheet[look ?? 'plain']}>
      {paragraph}
    </Text>
  ));
}

function Picture({ item: { url, theme = 'image' }, width, pageWidth, pageHeight }: Props) {
  const sheet = articleStyles.style;
  if (!url) return null;
  switch (theme.toLowerCase()) {
    case 'fullwidth':
      return <ZoomableImage uri={url} width={width} style={sheet.fullwidth} />;
    case 'fullscreen':
      return <ZoomableImage uri={url} width={pageWidth} height={pageHeight || undefined} style={sheet.fullwidth} />;
    case 'boxed':
      return <ZoomableImage uri={url} width={width - MARGINS} style={[sheet.image, sheet.boxed]} />;
    default:
      return <ZoomableImage uri={url} width={width - MARGINS} style={sheet.image} />;
  }
}

function Video({ item }: Props) {
  const { url, theme, paused = true } = item;
  const isOnShow = useIsCurrentPage();
  const sheet = articleStyles.style;
  if (!url) return null;
  const box = theme?.toLowerCase() === 'fullwidth' ? sheet.videoFullwidth : sheet.video;
  // The pager also renders the neighbouring pages, whose videos must stay paused.
  return <VideoPlayer {...videoFieldsOf(item)} url={url} paused={paused || !isOnShow} containerStyle={box} />;
}

const KINDS = {
  text: TextItem,
  image: Picture,
  video: Video,
  link: ({ item }: Props) => <ArticleLink item={item} />,
  user: ({ item }: Props) => <ArticleAnswerView item={item} />,
};

/** Renders one article item, or nothing if its type is unknown. */
export const ArticleItemView = memo((props: Props) => {
  const { type } = props.item;
  const Kind = Object.hasOwn(KINDS, type) ? KINDS[type as keyof typeof KINDS] : undefined;
  return Kind ? <Kind {...props} /> : null;
});
