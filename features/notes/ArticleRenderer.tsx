import type { ComponentType } from 'react';
import { ScrollView, Text, useWindowDimensions, View } from 'react-native';
import { ImageOpti } from '@/common/components/pictures/ImageOpti';
import { articleRendererStyles as styles } from './ArticleRenderer.styles';
import type { ArticleBlock } from './data/noteContent';

type BlockProps = { data: ArticleBlock };

function FullScreenImage({ data }: BlockProps) {
  const { width, height } = useWindowDimensions();
  return <ImageOpti source={{ uri: data.url }} format="fullScreen" style={[styles.style.image, { width, height }]} />;
}

const FullWidthImage = ({ data }: BlockProps) => (
  <ImageOpti source={{ uri: data.url }} format="card" ratio style={styles.style.image} />
);

const BoxedImage = ({ data }: BlockProps) => (
  <View style={styles.style.boxed}>
    <FullWidthImage data={data} />
  </View>
);

const TextBlock = ({ data }: BlockProps) => (
  <Text style={styles.style[data.theme as 'title' | 'regular' | 'subTitle']}>{data.value}</Text>
);

/** Matches note blocks to the component that renders them, e.g. a text with the theme "title" to `TextBlock`. */
const detector =
  (type: string, theme: string | undefined, Renderer: ComponentType<BlockProps>) => (block: ArticleBlock) =>
    block.type === type && (theme === undefined || block.theme === theme) ? Renderer : undefined;

const DETECTORS = [
  detector('image', 'fullScreen', FullScreenImage),
  detector('image', 'boxed', BoxedImage),
  detector('image', 'fullWidth', FullWidthImage),
  detector('text', 'title', TextBlock),
  detector('text', 'regular', TextBlock),
  detector('text', 'subTitle', TextBlock),
  detector('video', undefined, () => <Text>{'this is '}</Text>),
  detector('link', undefined, () => <Text>this is Link</Text>),
];

/** Renders a note's blocks. A block without a matching renderer is skipped. */
export function ArticleRenderer({ items }: { items?: readonly ArticleBlock[] | null }) {
  return (
    <ScrollView bounces={false} showsVerticalScrollIndicator={false} contentContainerStyle={styles.style.column}>
      {items?.map((block, index) => {
        const Renderer = DETECTORS.map((detect) => detect(block)).find(Boolean);
        return Renderer && <Renderer key={index} data={block} />;
      })}
    </ScrollView>
  );
}
