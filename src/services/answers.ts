/** A refusal may come as an answer instead of an error: an explicit `success` of false is one. */
export function accepted(answer: { success?: boolean | null } | null | undefined): boolean {
  return answer?.success !== false;
}
