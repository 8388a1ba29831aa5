/** Of a written character and the square around it. */
export const colors = {
  grid: '#dddddd',
  stroke: '#242424',
  /** What is still to be written. */
  outline: '#d5d8dd',
  /** The line under the finger. */
  pen: '#5d6b78',
  /** Shows the stroke that is due after wrong ones. */
  hint: '#9b59d0',
  right: '#33cc66',
  /** The same two where the character is written from memory. */
  hintAtOnce: '#ff3300',
};
