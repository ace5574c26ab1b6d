/** False only for `success: false`: the server can refuse a request in a regular response instead of an error. */
export function accepted(answer: { success?: boolean | null } | null | undefined): boolean {
  return answer?.success !== false;
}
