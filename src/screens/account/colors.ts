/** Of the row with the services whose accounts lead in. */
export const colors = {
  // See-through: it may lie on the sky or on the hills.
  line: 'rgba(90,110,130,0.22)',
  shadow: 'rgba(25,88,155,0.14)',
};
