/** `details` is the raw network state, for debugging only. */
export type NetworkState = { isConnected: boolean; details: object };
