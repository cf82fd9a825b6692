import { useState } from "react";

/** State that is forgotten when the row's cell is handed another chat, without the cost of mounting it anew. */
export function useRowState<Value>(rowKey: string) {
  const [held, setHeld] = useState<Readonly<{ rowKey: string; value: Value }>>();
  const isOwn = held?.rowKey === rowKey;
  if (held && !isOwn) setHeld(undefined);
  const set = (value: Value | undefined) => setHeld(value === undefined ? undefined : { rowKey, value });
  return [isOwn ? held.value : undefined, set] as const;
}
