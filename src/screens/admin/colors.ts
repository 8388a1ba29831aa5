export const colors = { separator: '#dddddd' };
