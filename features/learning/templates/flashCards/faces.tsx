import type { ComponentType } from 'react';
import { Text, View } from 'react-native';
import { ImageOpti } from '@/common/components/pictures/ImageOpti';
import { PageScroll } from '@/common/components/player/PageScroll';
import { LinearGradient } from '@/platform/views/LinearGradient';
import { AppConstants } from '@/src/core/constants';
import { flashCardStyles } from './flashCard.styles';
import { PictureFullScreenPoints } from './PictureFullScreenPoints';

type Picture = { url?: string };
export type PicturePoint = { x?: number; y?: number; description?: string; image?: string };
export type FaceData = {
  title?: string;
  description?: string;
  background?: Picture;
  image?: Picture;
  points?: readonly (PicturePoint & { text?: string })[];
};
export type CardFace = { type?: string; data?: FaceData };

const SHADE = ['transparent', 'rgba(0, 0, 0, 0.8)'] as const;

function PictureFullScreen({ data: { title, description, background, image } }: { data: FaceData }) {
  const sheet = flashCardStyles.style;
  return (
    <ImageOpti.Background
      source={{ uri: background?.url || image?.url || AppConstants.DEFAULT_IMAGE }}
      format="fullScreen"
      style={sheet.rounded}
    >
      <LinearGradient colors={SHADE} style={sheet.foot}>
        <PageScroll isCompact style={sheet.footTexts}>
          <Text style={sheet.bigTitle}>{title}</Text>
          <Text style={sheet.bigText}>{description}</Text>
        </PageScroll>
      </LinearGradient>
    </ImageOpti.Background>
  );
}

function PictureList({ data: { title, description, points } }: { data: FaceData }) {
  const sheet = flashCardStyles.style;
  return (
    <PageScroll style={sheet.texts}>
      <View style={sheet.listHead}>
        <Text style={sheet.title}>{title}</Text>
        <Text style={sheet.text}>{description}</Text>
      </View>
      <View style={sheet.list}>
        {(Array.isArray(points) ? (points as NonNullable<FaceData['points']>) : []).map(({ image, text }, index) => (
          // oxlint-disable-next-line react/no-array-index-key -- the list never changes
          <View key={index} style={sheet.row}>
            <ImageOpti source={{ uri: (image as Picture | undefined)?.url }} format="card" style={sheet.rowPicture} />
            <Text style={sheet.rowText}>{text}</Text>
          </View>
        ))}
      </View>
    </PageScroll>
  );
}

function PictureDescription({ data: { image, title, description } }: { data: FaceData }) {
  const sheet = flashCardStyles.style;
  return (
    <View style={sheet.whole}>
      {image && (
        <ImageOpti source={{ uri: image.url || AppConstants.DEFAULT_IMAGE }} format="card" style={sheet.topPicture} />
      )}
      <PageScroll style={sheet.texts}>
        <Text style={sheet.title}>{title}</Text>
        <Text style={sheet.text}>{description}</Text>
      </PageScroll>
    </View>
  );
}

/** The layouts for a flash card's sides. The server names a layout directly or by an alias, such as `recto1`. */
export const FACES: Readonly<Record<string, ComponentType<{ data: FaceData }>>> = {
  recto1: PictureFullScreen,
  PictureFullScreen,
  recto2: PictureFullScreenPoints,
  PictureFullScreenPoints,
  verso1: PictureList,
  PictureList,
  verso2: PictureDescription,
  PictureDescription,
};
