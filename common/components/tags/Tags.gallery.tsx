import { useState } from 'react';
import { View } from 'react-native';
import { AppConstants } from '@/src/core/constants';
import { TagSearchThumb } from './TagSearchThumb';
import { TagSelectText } from './TagSelectText';
import { TagSelectThumb } from './TagSelectThumb';

const picture = () => `${AppConstants.IMAGE_OPTI_USE_FOR}tags/care.jpg`;

export const states = {
  'Tiles: plain, selected, without a pill, and the one for more': () => {
    const [isSelected, setSelected] = useState(false);
    return (
      <View style={{ flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between' }}>
        <TagSelectThumb
          thumb={picture()}
          title="Skin care"
          text={isSelected ? 'Selected' : 'Select'}
          selected={isSelected}
          handleSelection={() => setSelected(!isSelected)}
        />
        <TagSelectThumb thumb={picture()} title="Make-up and fragrance" text="Selected" selected />
        <TagSelectThumb title="Without a picture" hasButton={false} />
        <TagSearchThumb text="More" />
      </View>
    );
  },
  'Texts: plain, selected, disabled, long': () => (
    <>
      <TagSelectText title="Skin care" isSelected={false} onPress={() => {}} />
      <TagSelectText title="Make-up" isSelected onPress={() => {}} />
      <TagSelectText title="Fragrance" isSelected={false} disabled onPress={() => {}} />
      <TagSelectText
        title="Advice on hair colour, styling and treatments for damaged hair"
        isSelected
        onPress={() => {}}
      />
    </>
  ),
};
