import { Image } from 'react-native';
import { flags } from '../../CountryFlags/flags';
import { styles } from './Flag.styles';

/** A region's flag. Renders nothing for an unknown region. */
export const Flag = ({ region }: { region: string }) =>
  Object.hasOwn(flags, region) ? <Image source={flags[region]} style={styles.style.flag} /> : null;
