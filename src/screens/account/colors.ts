/** Of the services with whose accounts one can come in, and of the row in which they stand. */
export const colors = {
  WeChat: '#07c160',
  Facebook: '#1877f2',
  Google: '#ea4335',
  // See-through: it may lie on the sky or on the hills.
  line: 'rgba(90,110,130,0.22)',
  shadow: 'rgba(25,88,155,0.14)',
};
