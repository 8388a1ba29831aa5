export const colors = {
  /** Behind the icon of a row of the hub. */
  plate: { plain: '#e6eef6', danger: '#fae9e8' },
};
