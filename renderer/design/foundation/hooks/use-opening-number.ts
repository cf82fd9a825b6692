import { useState } from "react";

/** Rises with each opening, to tell its content from that of the one before, which may still be fading. */
export function useOpeningNumber(open: boolean): number {
  const [last, setLast] = useState({ open, number: 0 });
  if (last.open !== open) setLast({ open, number: last.number + Number(open) });
  return last.number;
}
