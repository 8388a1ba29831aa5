/** A failure as a record that can be stored and shown; an error object's own JSON text is empty. */
export function plainError(error: unknown): object | null {
  if (error === null || error === undefined) return null;
  const record =
    error instanceof Error ? { ...error, message: error.message } : typeof error === 'object' ? error : null;
  try {
    if (record) return JSON.parse(JSON.stringify(record));
  } catch {
    // It leads back to itself, as the errors of native modules may do. What it says of itself remains.
  }
  return { message: error instanceof Error ? error.message : String(error) };
}
