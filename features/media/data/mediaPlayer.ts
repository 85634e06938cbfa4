import { action, createReducer } from '@/src/core/slice';

/** Which video is playing, app-wide. Not persisted. */
export type MediaPlayerState = {
  /** The id of the player that is playing; null when none is. */
  playerId: string | null;
  /** True while a video is full screen. Overlays hide so that they do not cover it. */
  isFullscreen: boolean;
};

export const initialState: MediaPlayerState = { playerId: null, isFullscreen: false };

export const actions = {
  /** Makes this player the only one playing. Null stops all players. */
  setPlayerId: action('set player id', (playerId: string | null) => ({ playerId })),
  /** Stops this player. Has no effect if another player has started meanwhile. */
  disposePlayerId: action('dispose player id', (playerId: string) => ({ playerId })),
  setFullscreen: action('set player fullscreen', (isFullscreen: boolean) => ({ isFullscreen })),
};

export const reducer = createReducer(initialState, (on) => {
  on(actions.setPlayerId, (state, { playerId }) => (playerId === state.playerId ? state : { ...state, playerId }));
  on(actions.disposePlayerId, (state, { playerId }) =>
    playerId === state.playerId ? { ...state, playerId: null } : state,
  );
  on(actions.setFullscreen, (state, { isFullscreen }) =>
    isFullscreen === state.isFullscreen ? state : { ...state, isFullscreen },
  );
});

type Root = { mediaPlayer: MediaPlayerState };

export const selectors = {
  playerId: (state: Root) => state.mediaPlayer.playerId,
  isPlaying: (state: Root, playerId: string) => state.mediaPlayer.playerId === playerId,
  isFullscreen: (state: Root) => state.mediaPlayer.isFullscreen,
};
