/**
 * A page with a script that runs once its text is there, whatever pictures may still come. It stands before all that is
 * the page's own, so that a rule against scripts in there doesn't touch it.
 */
export const withScript = (html: string, script: string, before = '') =>
  html.replace(
    /^\s*(<!doctype[^>]*>)?\s*(<html[^>]*>)?\s*(<head[^>]*>)?/i,
    (start) => `${start}${before}<script>
addEventListener('DOMContentLoaded', () => {
${script.replace(/<(?=\/script|!--)/gi, '\\x3c')}
});
</script>`,
  );
