import { registerRootComponent } from 'expo';

export const startApp = registerRootComponent;
