import type { DesktopBridge } from "@/packages/desktop-contract/contract";
import type { Observable } from "@/renderer/platform/state/observable";
import { createHostValue } from "./host-value";
import { warnOfRefusal } from "./log-refusal";
import { offers } from "./offers";

/** Whether the client, or its page, has ended before all that the person did was saved, and they don't know yet. */
export type LostWork = Observable<boolean> & Readonly<{ forget(): void }>;

export function adaptLostWork(bridge: DesktopBridge): LostWork | undefined {
  if (!offers(bridge, "hasLostWork", "forgetLostWork")) return undefined;
  const { getSnapshot, subscribe, set } = createHostValue({
    initial: false,
    read: bridge.hasLostWork,
    onFailure: warnOfRefusal("Could not ask whether something was lost"),
  });
  return {
    getSnapshot,
    subscribe,
    forget() {
      set(false);
      void bridge.forgetLostWork().catch(warnOfRefusal("Could not note that a loss was told"));
    },
  };
}
