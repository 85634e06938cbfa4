import { type ComponentProps, useEffect, useState } from 'react';
import { Text } from 'react-native';
import * as meProfile from '@/features/people/data/meProfile';
import { callingCode, countryName, exampleNumber, fitNumber, removeValue } from '@/src/core/countries';
import { useAppDispatch, useSelect } from '@/src/state/storeHooks';
import { useLang } from '@/src/state/useLang';
import { InputField } from '../InputField';
import { Touchable } from '../../buttons/Touchable';
import { CountryPicker } from './CountryPicker';
import { Flag } from './Flag';
import { styles } from './PhoneField.styles';

type Props = Omit<ComponentProps<typeof InputField>, 'leading' | 'maxLength' | 'placeHolder'> & {
  /** The field of the user's profile that stores the phone number's country. */
  regionField: string;
  /** The country to start with if the user's profile has none, e.g. "FR". */
  defaultRegion: string;
  /** The type of the example number in the placeholder, e.g. "mobile". */
  numberType?: string;
  /** The format of the example number in the placeholder. */
  numberFormat?: string;
  /** Title of the list of countries. */
  headerLabel?: string;
};

/** A phone number input with a country picker. The value does not include the calling code. */
export function PhoneField({
  regionField,
  defaultRegion,
  numberType,
  numberFormat,
  headerLabel,
  value = '',
  onChange,
  enabled = true,
  ...input
}: Props) {
  const dispatch = useAppDispatch();
  const saved = useSelect(meProfile.selectors.profile)[regionField];
  const [region, setRegion] = useState(typeof saved === 'string' && saved ? saved : defaultRegion);
  const [isPicking, setPicking] = useState(false);
  const example = exampleNumber(region, numberType, numberFormat);

  const saveRegion = (chosen: string) => dispatch(meProfile.actions.requestUpdateProfile({ [regionField]: chosen }));
  useEffect(() => {
    removeValue(region);
    if (!saved) saveRegion(region);
    // Runs only on mount, because a later change of the profile must not reset the country.
    // oxlint-disable-next-line react/exhaustive-deps
  }, []);

  function pick(chosen: string) {
    setRegion(chosen);
    setPicking(false);
    saveRegion(chosen);
    // Clear the phone number, because it belonged to the previous country.
    onChange?.('');
  }

  if (!enabled && !value) return null;
  return (
    <>
      <InputField
        {...input}
        value={value}
        enabled={enabled}
        placeHolder={example}
        onChange={(text) => onChange?.(fitNumber(text, value, region, example.length))}
        leading={<RegionButton region={region} enabled={enabled} onPress={() => setPicking(true)} />}
      />
      {isPicking ? <CountryPicker title={headerLabel} onPick={pick} onClose={() => setPicking(false)} /> : null}
    </>
  );
}

type RegionButtonProps = { region: string; enabled: boolean; onPress: () => void };

function RegionButton({ region, enabled, onPress }: RegionButtonProps) {
  const { lang } = useLang();
  const code = `+${callingCode(region)}`;
  return (
    <Touchable
      accessibilityLabel={`${countryName(region, lang)}, ${code}`}
      disabled={!enabled}
      onPress={onPress}
      style={styles.style.region}
    >
      <Flag region={region} />
      <Text style={styles.style.code}>{code}</Text>
    </Touchable>
  );
}
