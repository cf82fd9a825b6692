import { useState } from "react";

/** The value, or the last one while there is none, so that what closes keeps its content to the end. */
export function useLastDefined<Value>(value: Value | null | undefined): Value | undefined {
  // A ref would remember what a render that React threw away has seen.
  const [last, setLast] = useState({ value: value ?? undefined });
  if (value !== undefined && value !== null && !Object.is(value, last.value)) setLast({ value });
  return value ?? last.value;
}
