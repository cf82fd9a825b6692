import type { DesktopBridge } from "@/packages/desktop-contract/contract";
import { createObservableValue, type Observable } from "@/renderer/platform/state/observable";
import { logRefusal } from "./log-refusal";
import { offers } from "./offers";

/** Whether the client, or its page, has ended before all that the person did was saved, and they don't know yet. */
export type LostWork = Observable<boolean> & Readonly<{ forget(): void }>;

export function adaptLostWork(bridge: DesktopBridge): LostWork | undefined {
  if (!offers(bridge, "hasLostWork", "forgetLostWork")) return undefined;
  const hasLost = createObservableValue(false);
  void bridge.hasLostWork().then(hasLost.set, logRefusal("Could not ask whether something was lost"));
  return {
    ...hasLost,
    forget() {
      hasLost.set(false);
      void bridge.forgetLostWork().catch(logRefusal("Could not note that a loss was told"));
    },
  };
}
