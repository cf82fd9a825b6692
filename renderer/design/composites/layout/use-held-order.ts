import { useEffect, useState } from "react";
import { areSameItems } from "@/renderer/platform/state/shallow-equality";

const SORTABLE_HOLD_MS = 2000;

type Order = readonly string[];

/**
 * Shows a dropped order until its owner answers with other ids, or has had the time to. The order keeps its
 * identity while its value stays.
 */
export function useHeldOrder(
  ids: Order,
  isDragging: boolean,
): readonly [order: string[], hold: (order: Order) => void] {
  const [held, setHeld] = useState<Readonly<{ base: Order; order: Order }>>();
  const [shown, setShown] = useState([...ids]);
  if (held && !areSameItems(held.base, ids)) setHeld(undefined);
  else if (!areSameItems(shown, held?.order ?? ids)) setShown([...(held?.order ?? ids)]);

  useEffect(() => {
    if (!held || isDragging) return;
    const timer = setTimeout(() => setHeld(undefined), SORTABLE_HOLD_MS);
    return () => clearTimeout(timer);
  }, [held, isDragging]);

  return [shown, (order) => setHeld({ base: ids, order })];
}
