export type AppState = 'active' | 'inactive' | 'background';

export type AppLife = {
  state(): AppState;
  /** Gives the operation that ends the listening. */
  onChange(listener: (state: AppState) => void): () => void;
  /** Closes the app where the system allows it (Android). */
  exit(): void;
};
