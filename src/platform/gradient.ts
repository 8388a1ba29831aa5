import { LinearGradient } from 'expo-linear-gradient';

/** A view filled with `colors` from `start` to `end` (each from 0 to 1), from top to bottom unless given. */
export const Gradient = LinearGradient;
