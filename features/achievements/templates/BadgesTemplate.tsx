import { StyleSheet, View } from 'react-native';
import { LoadFailure } from '@/common/components/page/LoadFailure';
import { DelayedSpinner } from '@/common/components/page/DelayedSpinner';
import { Badges, useBadgesLoad } from '../Badges';

/** The points and badges as a section of the user's own profile page. */
export default function BadgesTemplate() {
  const { state, load } = useBadgesLoad();
  if (state === 'failed') return <LoadFailure onRetry={load} />;
  if (state === 'loading') return <DelayedSpinner isSmall />;
  return (
    <View style={styles.box}>
      <View style={styles.content}>
        <Badges />
      </View>
    </View>
  );
}

/**
 * Negative margins extend the badge rows to the section's edges and align their text with the other profile sections.
 */
const styles = StyleSheet.create({
  box: { marginHorizontal: -16, overflow: 'hidden' },
  content: { marginHorizontal: -4 },
});
