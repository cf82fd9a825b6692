import { useEffect } from "react";
import { useToast } from "@/renderer/design/foundation/notices/toast-provider";
import { unclearChanges } from "@/renderer/platform/api/settle-change";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { selectFrom } from "@/renderer/platform/state/observable";
import { useStore } from "@/renderer/platform/state/use-store";

/** Mostly it is found out before anybody could read that it isn't clear. */
const PATIENCE_MS = 1000;

const isSomethingUnclear = selectFrom(unclearChanges, (count) => count > 0);

/** Says so for as long as nobody knows whether something that the person asked for has happened. */
export function UnclearNotice(): null {
  const toasts = useToast();
  const isUnclear = useStore(isSomethingUnclear);
  useEffect(() => {
    if (!isUnclear) return;
    const known = new AbortController();
    const message = rendererCopy["common.outcome_unclear"];
    const timer = setTimeout(() => toasts.show({ message, stays: true, signal: known.signal }), PATIENCE_MS);
    return () => {
      clearTimeout(timer);
      known.abort();
    };
  }, [isUnclear, toasts]);
  return null;
}
