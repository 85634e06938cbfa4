/*
 * Lets the user search the regions by name or calling code and hands the picked one to the caller.
 * Each keystroke renders anew and filters the whole list again; nothing is kept but the search
 * text.
 */
import { useState } from 'react';
import { FlatList, Modal, Text, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { callingCode, countryName, isBlackList, regions } from '@/src/core/countries';
import { foldText } from '@/src/core/foldText';
import * as translation from '@/src/state/translation';
import { useLocalize, useSelect } from '../connected';
import { Icon } from '../Icon';
import { SearchBar } from '../SearchBar';
import { Touchable } from '../Touchable';
import { styles } from './CountryPicker.styles';
import { Flag } from './Flag';

type Props = { title?: string; onPick: (region: string) => void; onClose: () => void };

/** All regions that have phones, over the whole screen. */
export function CountryPicker({ title, onPick, onClose }: Props) {
  const t = useLocalize();
  const lang = useSelect(translation.selectors.lang);
  const [search, setSearch] = useState('');
  // Search and label are folded by the same function, or they would not match. A blank search
  // becomes an empty text, which every label includes, so the full list shows.
  const wanted = foldText(search.trim());
  // The label is searched as it is shown, code included: for a label that ends in "(+49)", typing
  // 49 finds it too.
  const found = regions()
    .filter((region) => !isBlackList(region))
    .map((region) => ({ region, label: `${countryName(region, lang)} (+${callingCode(region)})` }))
    .filter(({ label }) => foldText(label).includes(wanted));

  // Shows for as long as it is mounted. A pick does not close it here, so the caller has to take
  // it away after `onPick` as well as on `onClose`.
  return (
    <Modal animationType="slide" onRequestClose={onClose}>
      <SafeAreaView style={styles.style.page}>
        <View style={styles.style.header}>
          <Text accessibilityRole="header" style={styles.style.title}>
            {title}
          </Text>
          <Touchable accessibilityLabel={t('close')} onPress={onClose}>
            <Icon icon="close" size={15} />
          </Touchable>
        </View>
        <SearchBar value={search} onChangeText={setSearch} />
        <FlatList
          data={found}
          keyExtractor={({ region }) => region}
          keyboardShouldPersistTaps="handled"
          initialNumToRender={20}
          ListEmptyComponent={<Text style={styles.style.nothing}>{t('country_not_found')}</Text>}
          renderItem={({ item: { region, label } }) => (
            <Touchable onPress={() => onPick(region)} style={styles.style.row}>
              <Flag region={region} />
              <Text numberOfLines={2} style={styles.style.country}>
                {label}
              </Text>
            </Touchable>
          )}
        />
      </SafeAreaView>
    </Modal>
  );
}
