import { addNetworkStateListener, getNetworkStateAsync, type NetworkState } from 'expo-network';

import type { Network } from './network.types';

const isConnected = ({ isConnected }: NetworkState) => isConnected !== false;

export const network = {
  isConnected: async () => isConnected(await getNetworkStateAsync()),
  onChange: (listener) => {
    const subscription = addNetworkStateListener((state) => listener(isConnected(state)));
    return () => subscription.remove();
  },
} satisfies Network;
