import { useEffect } from 'react';
import { Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Icon } from '@/common/components/icons/Icon';
import { ImageOpti } from '@/common/components/pictures/ImageOpti';
import { Page } from '@/common/components/page/Page';
import { PrimaryButton } from '@/common/components/buttons/PrimaryButton';
import { Touchable } from '@/common/components/buttons/Touchable';
import * as me from '@/features/people/data/me';
import { LinearGradient } from '@/platform/views/LinearGradient';
import type { ScreenProps } from '@/src/services/navigation/featureNavigation';
import { useRouter } from '@/src/services/navigation/useRouter';
import { Tracker } from '@/src/services/telemetry/Tracker';
import * as app from '@/src/state/app';
import { useAppDispatch, useLocalize, useSelect } from '@/src/state/storeHooks';
import { battleIntroStyles } from './BattleIntroScreen.styles';
import { type BattleConfig, pictureOf, questionCount } from './data/battleDocument';
import { actions, type CloseDestination, createRequest } from './data/battles';
import { useBattle } from './data/useBattles';
import { OpponentAvatars } from './OpponentAvatars';
import { GameGone } from './GameGone';
import { BattleWebviewScreen, SelectPlayersScreen } from './screens';

type Params = {
  docId?: string | number;
  /** The conversation members to challenge. Used only with `direct`, which skips choosing opponents. */
  userIds?: readonly string[];
  direct?: boolean;
  /** The conversation to post the game in. If omitted, a new conversation is created for the players. */
  conversationId?: string;
  goHome?: CloseDestination;
};

const SHADE = ['rgba(42, 42, 42, 0.15)', 'rgba(42, 42, 42, 0.85)'] as const;
const DEFAULT_MAX_OPPONENTS = 5;

/** The maximum number of opponents in a one-to-one game ("single") and in a group game ("multi"). */
const modes = { single: () => 1, multi: ({ userMax }: BattleConfig) => userMax || DEFAULT_MAX_OPPONENTS } as const;
type Mode = keyof typeof modes;
const isMode = (mode: unknown): mode is Mode => typeof mode === 'string' && Object.hasOwn(modes, mode);

/** The intro screen of a quiz: its description, and buttons to choose opponents. */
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
  const Start = params.direct ? DirectStart : ModeButtons;
  const sheet = battleIntroStyles.style;
  return (
    <ImageOpti.Background
      source={{ uri: pictureOf({ picCard: battle.picCover, picCover: battle.picCard }) }}
      format="fullScreen"
      style={sheet.screen}
    >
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
        {battle.battleConfig && <Start {...params} docId={battle.docId} config={battle.battleConfig} />}
      </LinearGradient>
    </ImageOpti.Background>
  );
}

type StartProps = Params & { docId: string; config: BattleConfig };

/** A button that challenges all members of a conversation, or opens the player picker if there are too many. */
function DirectStart({ docId, config, userIds = [], conversationId, goHome }: StartProps) {
  const t = useLocalize();
  const dispatch = useAppDispatch();
  const { navigate } = useRouter();
  const myId = useSelect(me.selectors.userId);
  const { started, done } = useSelect(app.selectors.request, createRequest(docId));
  const memberIds = userIds.filter((userId) => userId !== myId);
  const maxPlayers = modes.multi(config);
  const takesAll = memberIds.length <= maxPlayers;

  function start() {
    if (takesAll) dispatch(actions.requestCreateBattle({ docId, userIds: memberIds, conversationId, goHome }));
    else navigate('battleSelectPlayer', { docId, maxPlayers, memberIds, conversationId, goHome });
  }
  const sheet = battleIntroStyles.style;
  return (
    <View style={sheet.buttons}>
      {takesAll && <OpponentAvatars userIds={memberIds} />}
      <PrimaryButton
        label={t('battle_start_challenge')}
        enabled={memberIds.length > 0}
        loading={started && !done}
        onPress={start}
        style={sheet.button}
      />
    </View>
  );
}

function ModeButtons({ docId, config, conversationId, goHome }: StartProps) {
  const t = useLocalize();
  const { navigate } = useRouter();
  const offered = Array.isArray(config.playerMode) ? config.playerMode.filter(isMode) : [];

  function choose(mode: Mode) {
    Tracker.battle.select(`${mode} battle`, { docId });
    navigate('battleSelectPlayer', { docId, maxPlayers: modes[mode](config), conversationId, goHome });
  }
  const sheet = battleIntroStyles.style;
  return (
    <View style={sheet.buttons}>
      {offered.map((mode, index) => (
        <PrimaryButton
          key={mode}
          level={index > 0 ? 'secondary' : 'primary'}
          label={t(`battle_intro_${mode}_button`)}
          onPress={() => choose(mode)}
          style={sheet.button}
        />
      ))}
    </View>
  );
}
