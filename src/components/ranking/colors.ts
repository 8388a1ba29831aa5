export const colors = { speaker: '#33CC66' };
