import { createContext } from 'react';

/** Whether the student may look up words, and how they are written. In a test that would give answers away. */
export const LookUp = createContext(true);
