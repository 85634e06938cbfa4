import { Image } from 'react-native';
import { flags } from '../../CountryFlags/flags';
import { styles } from './Flag.styles';

/** The flag of a region; nothing for an unknown one. */
export const Flag = ({ region }: { region: string }) =>
  Object.hasOwn(flags, region) ? <Image source={flags[region]} style={styles.style.flag} /> : null;
