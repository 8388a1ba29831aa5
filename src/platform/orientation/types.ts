export type Orientation = {
  portrait(): void;
  landscape(): void;
  unlock(): void;
};
