import { type ReactNode, useState } from 'react';
import { ScrollView, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { FloatingHeader } from '@/common/components/headers/FloatingHeader';
import { useScrollTheme } from '@/common/components/headers/useScrollTheme';
import { Icon, ICON_NAMES } from '@/common/components/icons/Icon';
import { ImageOpti } from '@/common/components/pictures/ImageOpti';
import { LoadFailure } from '@/common/components/page/LoadFailure';
import { PageView } from '@/common/components/page/PageView';
import { ProgressPictureUpload } from '@/common/components/pictures/ProgressPictureUpload';
import { TemplateSlot } from '@/common/components/templates';
import { Touchable } from '@/common/components/buttons/Touchable';
import { useAutoRetry } from '@/common/components/hooks/useAutoRetry';
import { LoadingOrOffline } from '@/common/components/page/LoadingOrOffline';
import { profilePicture } from '@/features/people/data/meProfileChanges';
import { AndroidKeyboardSpace } from '@/platform/keyboard/KeyboardSpace';
import { LinearGradient } from '@/platform/views/LinearGradient';
import { useRouter } from '@/src/services/navigation/useRouter';
import type { ListState } from '@/src/state/app';
import { useLocalize } from '@/src/state/storeHooks';
import { profilePageStyles } from './ProfilePage.styles';
import { groupSections, readLayout } from './sections/layout';
import { SectionBox } from './sections/SectionBox';
import type { ProfileSectionProps, ShownProfile } from './sections/sectionProps';

type Props = {
  title: string;
  profile: ShownProfile;
  tags: ProfileSectionProps['tags'];
  /** The server's list of the profile's sections, as a JSON string. */
  layout?: string;
  /** The state of the request for `layout`. Its spinner or error is shown only while `layout` is missing. */
  state: ListState;
  onRetry: () => void;
  /** Disables editing in every section of the profile, even in those that the server marks as editable. */
  isReadOnly?: boolean;
  /** Opens the camera for a new cover image. */
  onTakeCover?: () => void;
  right?: ReactNode;
};

/** A gradient that keeps white text readable on any cover image. Darkest behind the header. */
const SHADE = ['rgba(0, 0, 0, 0.7)', 'rgba(0, 0, 0, 0.35)', 'rgba(0, 0, 0, 0.35)'] as const;

/** A user's profile. The server defines which sections it has (`layout`). */
export function ProfilePage({
  title,
  profile,
  tags,
  layout,
  state,
  onRetry,
  isReadOnly = false,
  onTakeCover,
  right,
}: Props) {
  const { goBack } = useRouter();
  const { top, bottom } = useSafeAreaInsets();
  const entries = readLayout(layout);
  const hasCover = Boolean(profile.picBackground);
  const { theme, onScroll } = useScrollTheme(hasCover, 150);
  useAutoRetry(state === 'failed', onRetry);

  /** The tab that the user has picked. Stored with its `layout`, because a new layout resets the choice. */
  const [chosen, setChosen] = useState<{ layout?: string; title: string }>();
  const page = { title: chosen && chosen.layout === layout ? chosen.title : (entries[1]?.title ?? null) };
  const handlePage = (wanted: string) => {
    if (entries[0]?.options?.some((option) => option.title === wanted)) setChosen({ layout, title: wanted });
  };

  /** Whether the profile has any visible section yet. Without one, the "change cover image" button stays hidden. */
  const [hasSections, setHasSections] = useState(false);

  const sheet = profilePageStyles.style;
  return (
    <View style={sheet.page}>
      <View style={sheet.cover}>
        {hasCover && (
          <>
            <ImageOpti.Background source={{ uri: profile.picBackground }} format="fullScreen" />
            <LinearGradient colors={SHADE} locations={[0, 0.2, 1]} style={sheet.shade} />
          </>
        )}
        {onTakeCover && <ProgressPictureUpload change={profilePicture} target="picBackground" />}
      </View>
      <FloatingHeader theme={theme} title={title} hasShade={false} onBack={goBack}>
        {right}
      </FloatingHeader>
      <ScrollView
        scrollEventThrottle={16}
        onScroll={onScroll}
        keyboardShouldPersistTaps="handled"
        automaticallyAdjustKeyboardInsets
        showsVerticalScrollIndicator={false}
        contentContainerStyle={[sheet.content, { paddingTop: top + 84, paddingBottom: bottom + 40 }]}
      >
        {entries.length === 0 && state === 'loading' && <LoadingOrOffline />}
        {entries.length === 0 && state === 'failed' && <LoadFailure onRetry={onRetry} />}
        {groupSections(entries).map(({ group, isBox, templates }, index) => (
          <SectionBox key={`${group} ${index}`} isBox={isBox} onShow={() => setHasSections(true)}>
            {templates.map((entry, place) => {
              const template = isReadOnly ? { ...entry, disabled: true } : entry;
              const props: ProfileSectionProps = { template, profile, tags, page, handlePage };
              return <TemplateSlot key={place} category="profile" name={entry.template} props={props} />;
            })}
          </SectionBox>
        ))}
        {onTakeCover && hasSections && <CoverButton hasCover={hasCover} onPress={onTakeCover} />}
      </ScrollView>
      <AndroidKeyboardSpace />
      <PageView.Profile page="Profile" />
    </View>
  );
}

function CoverButton({ hasCover, onPress }: { hasCover: boolean; onPress: () => void }) {
  const t = useLocalize();
  const sheet = profilePageStyles.style;
  return (
    <Touchable onPress={onPress} style={sheet.coverButton}>
      <View style={[sheet.coverGlyph, hasCover && sheet.coverGlyphOnCover]}>
        <Icon icon={ICON_NAMES.ADD_PHOTO} size={24} style={sheet.white} />
      </View>
      <Text style={[sheet.coverLabel, hasCover && sheet.white]}>
        {t(hasCover ? 'change_cover_image' : 'add_a_cover_image')}
      </Text>
    </Touchable>
  );
}
