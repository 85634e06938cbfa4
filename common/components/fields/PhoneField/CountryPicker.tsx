/*
 * Shows a modal in which the user searches for a country and picks it. The list is built for the
 * current language, then narrowed by the search text, which is the component's own state. A press
 * hands the region to `onPick`; closing is left to the parent, which shows the picker by mounting
 * it and hides it by unmounting it. Each opening thus starts with an empty search.
 */
import { useState } from 'react';
import { FlatList, Text, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { Modal } from '@/platform/views/Modal';
import { callingCode, countryName, isBlackList, regions } from '@/src/core/countries';
import { foldText } from '@/src/core/foldText';
import { useLocalize } from '@/src/state/storeHooks';
import { useLang } from '@/src/state/useLang';
import { Icon } from '../../icons/Icon';
import { SearchBar } from '../SearchBar';
import { Touchable } from '../../buttons/Touchable';
import { useCloseOnBlur } from '../../hooks/useCloseOnBlur';
import { styles } from './CountryPicker.styles';
import { Flag } from './Flag';

type Props = { title?: string; onPick: (region: string) => void; onClose: () => void };

/** The selectable countries, sorted by their localised names. */
const countriesIn = (lang: string) =>
  regions()
    .filter((region) => !isBlackList(region))
    .map((region) => {
      // The calling code is part of the label, so a search can match either part of, say, "France
      // (+33)".
      const label = `${countryName(region, lang)} (+${callingCode(region)})`;
      // The folded label serves both sorting and searching. The search text must go through the
      // same `foldText`, or the two would not match.
      return { region, label, folded: foldText(label) };
    })
    .sort((one, other) => (one.folded < other.folded ? -1 : 1));

/** A full-screen, searchable list of countries and their calling codes. */
export function CountryPicker({ title, onPick, onClose }: Props) {
  const t = useLocalize();
  useCloseOnBlur(onClose);
  const { lang } = useLang();
  const [search, setSearch] = useState('');
  // Trimmed, so that a space typed after a name does not hide its match.
  const wanted = foldText(search.trim());
  const all = countriesIn(lang);
  // Matches anywhere in the label, not just at its start: "33" finds "(+33)". An empty folded
  // search matches every country.
  const found = all.filter(({ folded }) => folded.includes(wanted));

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
