/** Set by `src/app`, the only layer that knows the storage that all browser tabs share. */
export const storedInput = {
  /** Returns the state with what the user has entered in any tab, and the back end does not have yet. */
  addTo: async <State>(state: State): Promise<State> => state,
};
