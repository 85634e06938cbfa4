/** `details` is for developers to read. */
export type NetworkState = { isConnected: boolean; details: object };
