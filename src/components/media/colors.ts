/** Of what plays recordings. */
export const colors = {
  /** The sign of a sound button, and its ring while it plays. */
  sound: '#33CC66',
  /** The part of that ring that hasn't been heard yet. */
  unheard: '#35506a',
};
