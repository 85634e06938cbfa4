import { useState } from 'react';
import { Text } from 'react-native';
import { GameHeader } from '@/common/components/hostedPage/GameHeader';
import { HostedPage } from '@/common/components/hostedPage/HostedPage';
import { ImageOpti } from '@/common/components/pictures/ImageOpti';
import type { PageTemplateProps } from '@/common/components/player/pageTemplate';
import { OPTIONAL_PAGE_ID } from '@/common/components/player/useReadMarks';
import { useDiscardQuestion } from '@/common/components/hooks/useDiscardQuestion';
import { useIsScreenFocused } from '@/common/components/hooks/useIsScreenFocused';
import { LinearGradient } from '@/platform/views/LinearGradient';
import { Modal } from '@/platform/views/Modal';
import { useRouter } from '@/src/services/navigation/useRouter';
import type { Lesson } from '../../data/catalogue';
import { gameUrl } from './gameUrl';
import { type GameData, useGamePage } from './useGamePage';
import { webGameStyles } from './webGame.styles';

const SHADE = ['transparent', 'rgba(42, 42, 42, 0.8)'] as const;

/** A web game is only shown in a lesson without other pages. A placeholder page at the end is allowed. */
const isGameAlone = (pages: Lesson['pages'] = []) =>
  pages.length === 1 || (pages.length === 2 && pages[1]!.pageId === OPTIONAL_PAGE_ID);

type Props = PageTemplateProps<GameData | undefined, Lesson>;

/** A web game in a full-screen web view. It restarts when the user returns to the screen. */
export default function WebviewGameTemplate(props: Props) {
  const { goBack } = useRouter();
  const isScreenFocused = useIsScreenFocused();
  const [isOpen, setOpen] = useState(() => isGameAlone(props.lesson?.pages));
  function exit() {
    setOpen(false);
    goBack();
    props.onNext(2);
  }
  return isOpen && isScreenFocused && <Game {...props} exit={exit} />;
}

function Game({ exit, ...props }: Props & { exit: () => void }) {
  const { data, lesson } = props;
  const [random] = useState(Math.random);
  const { page, onMessage, isPlaying } = useGamePage(props, exit);
  /** A game reports its points only at the end of a round. One that never started has none to lose. */
  const mayClose = useDiscardQuestion(isPlaying, 'lesson_game_discard');
  async function close() {
    if (await mayClose()) exit();
  }
  const sheet = webGameStyles.style;
  return (
    <Modal animationType="none" statusBarTranslucent navigationBarTranslucent onRequestClose={close}>
      <GameHeader title={lesson?.title} onClose={close} />
      <HostedPage
        ref={page}
        hasHeader
        uri={data?.url ? gameUrl(data.url, random) : ''}
        onText={onMessage}
        onClose={exit}
        cover={
          <ImageOpti.Background source={{ uri: lesson?.picCover }} format="fullScreen">
            <LinearGradient colors={SHADE} style={sheet.cover}>
              <Text style={sheet.title}>{lesson?.title}</Text>
            </LinearGradient>
          </ImageOpti.Background>
        }
      />
    </Modal>
  );
}
