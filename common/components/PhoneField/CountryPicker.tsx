import { useState } from 'react';
import { FlatList, Modal, Pressable, Text, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { callingCode, countryName, isBlackList, regions } from '@/src/core/countries';
import * as translation from '@/src/state/translation';
import { useLocalize, useSelect } from '../connected';
import { Icon, ICON_NAMES } from '../Icon';
import { SearchBar } from '../SearchBar';
import { styles } from './CountryPicker.styles';
import { Flag } from './Flag';

type Props = { title?: string; onPick: (region: string) => void; onClose: () => void };

/** All regions that have phones, over the whole screen. */
export function CountryPicker({ title, onPick, onClose }: Props) {
  const t = useLocalize();
  const lang = useSelect(translation.selectors.lang);
  const [search, setSearch] = useState('');
  const found = regions()
    .filter((region) => !isBlackList(region))
    .map((region) => ({ region, label: `${countryName(region, lang)} (+${callingCode(region)})` }))
    .filter(({ label }) => simplified(label).includes(simplified(search)));

  return (
    <Modal animationType="slide" onRequestClose={onClose}>
      <SafeAreaView style={styles.style.page}>
        <View style={styles.style.header}>
          <Text accessibilityRole="header" style={styles.style.title}>
            {title}
          </Text>
          <Pressable accessibilityRole="button" accessibilityLabel={t('close')} hitSlop={20} onPress={onClose}>
            <Icon icon={ICON_NAMES.CLOSE} size={15} />
          </Pressable>
        </View>
        <SearchBar value={search} onChangeText={setSearch} />
        <FlatList
          data={found}
          keyExtractor={({ region }) => region}
          keyboardShouldPersistTaps="handled"
          initialNumToRender={20}
          renderItem={({ item: { region, label } }) => (
            <Pressable accessibilityRole="button" onPress={() => onPick(region)} style={styles.style.row}>
              <Flag region={region} />
              <Text numberOfLines={2} style={styles.style.country}>
                {label}
              </Text>
            </Pressable>
          )}
        />
      </SafeAreaView>
    </Modal>
  );
}

/** Without accents and capitals, so that "etats" finds "États-Unis". */
const simplified = (text: string) =>
  text
    .normalize('NFD')
    .replace(/\p{Mn}/gu, '')
    .toLowerCase()
    .trim();
