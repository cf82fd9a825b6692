/*
 * Asks for the arrival on mount and tells it as a toast, rendering nothing itself. The answer
 * waits in state until the app is visible. From then on `isDue` stays true, so hiding and showing
 * the window again doesn't repeat the toast.
 */
import { useEffect, useState } from "react";
import type { Arrival } from "@/packages/desktop-contract/updates";
import { VeskSymbol } from "@/renderer/design/foundation/brand/product-marks";
import { useAppVisible } from "@/renderer/design/foundation/hooks/use-app-visible";
import { useHasBeenTrue } from "@/renderer/design/foundation/hooks/use-has-been-true";
import { useToast } from "@/renderer/design/foundation/notices/toast-provider";
import type { TakeArrival } from "@/renderer/platform/host/updates";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

/** Says once that the client was just installed or updated, when there is someone to see it. */
export function ArrivalNotice({ takeArrival }: Readonly<{ takeArrival: TakeArrival }>) {
  const toasts = useToast();
  const [arrival, setArrival] = useState<Arrival | null>(null);
  // Both have to hold in the same render: a visible window without an answer doesn't count, nor
  // does an answer in a hidden window.
  const isDue = useHasBeenTrue(useAppVisible() && arrival !== null);

  // Depends on the function's identity: a new `takeArrival` on a later render would ask again.
  useEffect(() => void takeArrival().then(setArrival), [takeArrival]);
  useEffect(() => {
    if (isDue && arrival) toasts.show({ message: describe(arrival), icon: <VeskSymbol height={14} /> });
  }, [isDue, arrival, toasts]);

  return null;
}

function describe(arrival: Arrival): string {
  return arrival.kind === "installed"
    ? rendererCopy["install.done"]
    : rendererCopy["install.updated"]({ version: arrival.version });
}
