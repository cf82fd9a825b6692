const MAX_DEPTH = 4;

/** Whether a request failed because nothing listens at its address, or no computer has the name: it never left. */
export function isUnreachable(error: unknown, depth = MAX_DEPTH): boolean {
  if (typeof error !== "object" || error === null) return false;
  const { code, cause, errors } = error as { code?: unknown; cause?: unknown; errors?: unknown };
  if (code === "ECONNREFUSED" || code === "ENOTFOUND") return true;
  // A name with several addresses fails with one error for each.
  return (
    depth > 0 &&
    [cause, ...(Array.isArray(errors) ? errors : [])].some((inner) => isUnreachable(inner, depth - 1))
  );
}
