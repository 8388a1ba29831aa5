export const colors = { character: 'red' };
