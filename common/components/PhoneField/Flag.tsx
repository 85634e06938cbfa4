import { Image } from 'react-native';
import { flags } from '../CountryFlags/flags';

/** The flag of a region; nothing for an unknown one. */
export const Flag = ({ region }: { region: string }) =>
  Object.hasOwn(flags, region) ? <Image source={flags[region]} style={{ width: 30, height: 20 }} /> : null;
