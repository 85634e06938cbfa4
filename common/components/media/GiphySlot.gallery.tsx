import { View } from 'react-native';
import { GiphyCommentSlot, GiphySlot } from './GiphySlot';

export const states = {
  'In the composer, and beside a comment': () => (
    <View style={{ flexDirection: 'row' }}>
      <GiphySlot size={98} />
      <GiphyCommentSlot handleSendGiphy={() => {}} />
    </View>
  ),
};
