/** The charts of the statistics. */
export const colors = { times: '#ff6347', pages: '#008000', days: '#c43a31', accuracys: '#ffce2b' };
