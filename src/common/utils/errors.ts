/** What an error says, whatever was thrown: an error, a record with a message, or anything else. */
export const messageOf = (error: unknown): string =>
  String((error as { message?: unknown } | null | undefined)?.message ?? error);
