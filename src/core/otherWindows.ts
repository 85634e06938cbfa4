/** Set by `src/app`, the only layer that knows the storage that all browser tabs share. */
export const otherWindows = {
  /** Returns the state with what the user has entered in any tab, and the back end does not have yet. */
  addInput: async <State>(state: State): Promise<State> => state,
};
