import { action, createReducer } from '@/src/core/slice';

/** Which film plays, in the whole app. Kept for the run. */
export type MediaPlayerState = {
  /** The one player that plays; nothing while all stand still. */
  playerId: string | null;
  /** A film fills the screen in its place: whatever lies over a page makes way for it. */
  isFullscreen: boolean;
};

export const initialState: MediaPlayerState = { playerId: null, isFullscreen: false };

export const actions = {
  /** This player plays, and with it no other one; without an id all stop. */
  setPlayerId: action('set player id', (playerId: string | null) => ({ playerId })),
  /** This player stops. Another one that plays meanwhile goes on. */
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
