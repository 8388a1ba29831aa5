import { addNetworkStateListener, getNetworkStateAsync, type NetworkState } from 'expo-network';

import type { Network } from './types';

/** Android counts a network of a kind that it doesn't know as no connection, even when it leads to the internet. */
const isConnected = ({ isConnected, isInternetReachable }: NetworkState) =>
  isConnected !== false || isInternetReachable === true;

export const network = {
  isConnected: async () => isConnected(await getNetworkStateAsync()),
  onChange: (listener) => {
    const subscription = addNetworkStateListener((state) => listener(isConnected(state)));
    return () => subscription.remove();
  },
} satisfies Network;
