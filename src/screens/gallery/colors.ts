/** Of the sample people and options. */
export const colors = { green: '#7a9e7e', blue: '#5a86c0', red: '#c0705a' };
