import { useEffect } from 'react';
import { Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useLocalize, useSelect, useSend } from '@/common/components/connected';
import { Icon } from '@/common/components/Icon';
import { ImageOpti } from '@/common/components/ImageOpti';
import { Page } from '@/common/components/Page';
import { PageView } from '@/common/components/PageView';
import { PrimaryButton } from '@/common/components/PrimaryButton';
import { Touchable } from '@/common/components/Touchable';
import * as me from '@/features/people/data/me';
import { LinearGradient } from '@/platform/LinearGradient';
import type { ScreenProps } from '@/src/services/navigation/featureNavigation';
import { useRouter } from '@/src/services/navigation/useRouter';
import { Tracker } from '@/src/services/telemetry/Tracker';
import * as app from '@/src/state/app';
import { battleIntroStyles } from './BattleIntroScreen.styles';
import { type BattleConfig, pictureOf, questionCount } from './data/battleDocument';
import { actions, createRequest, type GoHome } from './data/battles';
import { useBattle } from './data/useBattles';
import { Faces } from './Faces';
import { GameGone } from './GameGone';
import { BattleWebviewScreen, SelectPlayersScreen } from './screens';

type Params = {
  docId?: string | number;
  /** Whom to challenge without another question: the members of a conversation, or whoever played the last game. */
  userIds?: readonly string[];
  direct?: boolean;
  /** Where the game is shown; without it, in the one with the opponent, or in a new one for a group. */
  conversationId?: string;
  goHome?: GoHome;
};

const SHADE = ['rgba(42, 42, 42, 0.15)', 'rgba(42, 42, 42, 0.85)'] as const;
const MOST_OPPONENTS = 5;

/** The ways to find opponents, and how many each lets one choose. */
const modes = { single: () => 1, multi: ({ userMax }: BattleConfig) => userMax || MOST_OPPONENTS } as const;
type Mode = keyof typeof modes;
const isMode = (mode: string): mode is Mode => Object.hasOwn(modes, mode);

/** Before a quiz: what it is about, and against whom. */
export default function BattleIntroScreen({ route: { params = {} } }: ScreenProps<Params>) {
  const t = useLocalize();
  const { goBack } = useRouter();
  const { top, bottom } = useSafeAreaInsets();
  useEffect(() => {
    void SelectPlayersScreen.preload();
    void BattleWebviewScreen.preload();
  }, []);
  const { battle, state, isGone, reload } = useBattle(String(params.docId ?? ''), 'battleQuiz');
  if (isGone) return <GameGone type="battleQuiz" onClose={goBack} />;
  if (!battle) return <Page state={state} onRetry={reload} />;

  const { title, summary } = battle;
  const questions = questionCount(battle);
  const sheet = battleIntroStyles.style;
  return (
    <ImageOpti.Background source={{ uri: pictureOf({ picCard: battle.picCover, picCover: battle.picCard }) }} format="fullScreen" style={sheet.screen}>
      <PageView.Battle page="Battle intro" value={{ docId: battle.docId }} />
      <LinearGradient colors={SHADE} style={[sheet.shade, { paddingTop: top + 12, paddingBottom: bottom + 24 }]}>
        <Touchable accessibilityLabel={t('close')} hitSlop={10} onPress={goBack} style={sheet.close}>
          <Icon icon="close" size={13} style={sheet.white} />
        </Touchable>
        <View style={sheet.texts}>
          <Text accessibilityRole="header" style={sheet.title}>
            {title}
          </Text>
          {summary ? <Text style={sheet.summary}>{summary}</Text> : null}
          {questions > 0 && <Text style={sheet.note}>{t('battle_questions', { length: questions })}</Text>}
        </View>
        {battle.battleConfig && <Start docId={battle.docId} config={battle.battleConfig} params={params} />}
      </LinearGradient>
    </ImageOpti.Background>
  );
}

function Start({ docId, config, params }: { docId: string; config: BattleConfig; params: Params }) {
  const t = useLocalize();
  const send = useSend();
  const { navigate } = useRouter();
  const myId = useSelect(me.selectors.userId);
  const { started, done } = useSelect(app.selectors.request, createRequest(docId));
  const { conversationId, goHome = true, direct = false, userIds = [] } = params;
  const opponentIds = direct ? userIds.filter((userId) => userId !== myId) : [];
  // A conversation can have more members than a game has players: then one chooses, and they stand in front.
  const isSet = opponentIds.length > 0 && opponentIds.length <= modes.multi(config);

  function choose(mode: Mode) {
    Tracker.battle.select(`${mode} battle`, { docId });
    navigate('battleSelectPlayer', { docId, maxPlayers: modes[mode](config), memberIds: isSet ? undefined : opponentIds, goHome });
  }
  const sheet = battleIntroStyles.style;
  return (
    <View style={sheet.buttons}>
      {isSet && (
        <>
          <Faces userIds={opponentIds} />
          <PrimaryButton
            label={t('battle_start_challenge')}
            loading={started && !done}
            onPress={() => send(actions.requestCreateBattle({ docId, userIds: opponentIds, conversationId, goHome }))}
            style={sheet.button}
          />
        </>
      )}
      {(config.playerMode ?? []).filter(isMode).map((mode, index) => (
        <PrimaryButton
          key={mode}
          level={isSet || index > 0 ? 'secondary' : 'primary'}
          label={t(isSet && mode === 'single' ? 'battle_someone_else' : `battle_intro_${mode}_button`)}
          onPress={() => choose(mode)}
          style={sheet.button}
        />
      ))}
    </View>
  );
}
