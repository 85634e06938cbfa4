import { Text, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ImageOpti } from '@/common/components/pictures/ImageOpti';
import { DelayedSpinner } from '@/common/components/page/DelayedSpinner';
import { useSelect } from '@/src/state/storeHooks';
import * as preview from '../data/preview';
import { insightViewerStyles } from './insightViewer.styles';

/** The loading state of an article (insight): the title and cover from its preview, and a skeleton for the text. */
export function InsightSkeleton({ insightId }: { insightId: string }) {
  const { width } = useWindowDimensions();
  const { top } = useSafeAreaInsets();
  const { title, picCover } = useSelect(preview.selectors.documentById, insightId) ?? {};
  const sheet = insightViewerStyles.style;
  return (
    <>
      {picCover ? (
        <ImageOpti
          source={{ uri: picCover }}
          format="fullScreen"
          disableProgressive
          style={{ width, aspectRatio: 3 / 4 }}
        />
      ) : (
        <View style={{ height: top + 64 }} />
      )}
      <View style={sheet.column}>
        {title && <Text style={sheet.title}>{title}</Text>}
        <DelayedSpinner>
          {!title && <View style={sheet.titleShape} />}
          <View style={sheet.line} />
          <View style={sheet.line} />
          <View style={sheet.line} />
          <View style={sheet.lastLine} />
        </DelayedSpinner>
      </View>
    </>
  );
}
