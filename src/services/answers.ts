/** A refusal may come as an answer instead of an error: an explicit `success` of false is one. */
export function accepted(answer: { success?: boolean | null } | null | undefined): boolean {
  return answer?.success !== false;
}

/** The message to show beside a field: the server lists what it refuses field by field. */
export function firstError<E extends object>(errors: E | null | undefined, field: keyof E): string | undefined {
  const messages = errors?.[field];
  return Array.isArray(messages) ? messages[0] : undefined;
}
