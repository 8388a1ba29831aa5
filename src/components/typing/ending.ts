/**
 * How somebody ends a part of an answer: he sends it ("Send", the return key, a choice, a recording), goes elsewhere from its
 * field, or puts its sheet away.
 */
export type Ending = 'sent' | 'left' | 'putAway';
