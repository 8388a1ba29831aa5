import { createContext } from 'react';

/** Whether a press on a word opens the dictionary. In a test that would give answers away. */
export const LookUp = createContext(true);
