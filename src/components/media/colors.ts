/** Of what plays recordings. */
export const colors = {
  /** The sign of a sound button, and its ring while it plays. */
  sound: '#33CC66',
  /** The same beside a line of a dialogue. */
  line: '#FFC000',
  /** Ends what is heard. */
  stop: '#C6C6C6',
  /** And in the dictionary. */
  entry: '#F9C66A',
  /** The part of that ring that hasn't been heard yet. */
  unheard: '#35506a',

  /** The button that begins to play, and what has been heard. */
  play: '#FFB400',
  /** All other controls of a recording. */
  control: '#A8A8A8',
  /** Around the picture of a film. */
  film: 'black',
  /** What has been seen of a film, the rest of it, and the ground of its controls. */
  seen: '#00c06d',
  unseen: '#999999',
  filmBar: 'rgba(0,0,0,0.8)',
  /** Over a film that rests. */
  resting: 'rgba(0,0,0,0.2)',

  /** Around a white sign on a bright disc. */
  glow: 'rgba(0,0,0,0.6)',
};
