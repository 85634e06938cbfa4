import { Text, View } from 'react-native';
import { AppConstants } from '@/src/core/constants';
import { ImageOpti } from './ImageOpti';

const CARD = { width: '100%', height: 160, borderRadius: 10 } as const;
const FACE = { width: 64, height: 64, borderRadius: 32 };
const at = (name: string) => ({ uri: `${AppConstants.IMAGE_OPTI_USE_FOR}shop/${name}.jpg` });

export const states = {
  'From the media store': () => <ImageOpti source={at('window')} format="card" style={CARD} />,
  'While it loads: its blurred preview': () => <ImageOpti source={at('slow')} format="card" style={CARD} />,
  'While it loads: a spinner, then the picture’s own proportions': () => (
    <ImageOpti
      source={at('slow-too')}
      format="card"
      disableProgressive
      useLoader
      ratio
      style={{ width: 200, minHeight: 40 }}
    />
  ),
  'Scaled to fit whole': () => (
    <ImageOpti source={at('window')} format="card" resizeMode="contain" style={{ ...CARD, backgroundColor: '#eee' }} />
  ),
  'Refused by the back end': () => (
    <ImageOpti source={at('broken')} format="card" style={{ ...CARD, backgroundColor: '#eee' }} />
  ),
  'Portraits: a picture and the placeholders': () => (
    <View style={{ flexDirection: 'row', gap: 12 }}>
      <ImageOpti source={at('face')} format="profile" style={FACE} />
      <ImageOpti source={{ uri: AppConstants.DEFAULT_PROFILE }} format="profile" style={FACE} />
      <ImageOpti source={{ uri: AppConstants.BOT_AVATAR }} format="profile" style={FACE} />
      <ImageOpti source={{ uri: AppConstants.DEFAULT_IMAGE }} format="profile" style={FACE} />
    </View>
  ),
  'Behind content': () => (
    <View style={{ height: 120 }}>
      <ImageOpti.Background source={at('window')} format="card" style={{ justifyContent: 'flex-end', padding: 12 }}>
        <Text style={{ color: 'white', fontFamily: 'Roboto-Bold', fontSize: 18 }}>New in the shops</Text>
      </ImageOpti.Background>
    </View>
  ),
};
