import { createContext } from 'react';

/** Name of the root route whose stack contains the screen. */
export const StackKeyContext = createContext('');
