/** Of what plays recordings. */
export const colors = {
  /** The sign of a sound button, and its ring while it plays. */
  sound: '#33CC66',
  /** The same beside a line of a dialogue. */
  line: '#FFC000',
  /** And in the dictionary. */
  entry: '#F9C66A',
  /** The part of that ring that hasn't been heard yet. */
  unheard: '#35506a',

  /** The button that begins to play, and what has been heard. */
  play: '#FFB400',
  /** All other controls of a recording. */
  control: '#A8A8A8',
  /** Around a white sign on a bright disc. */
  glow: 'rgba(0,0,0,0.6)',
};
