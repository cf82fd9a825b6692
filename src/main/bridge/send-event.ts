import type { WebContents } from "electron";
import {
  desktopContract,
  type EventName,
  type EventPayload,
  type SignalName,
} from "@/packages/desktop-contract/contract";

/** Pushes an event with its value, or a signal, to one page. A page that is gone misses it. */
export function sendEvent<Name extends EventName>(
  target: WebContents | undefined,
  name: Name,
  value: EventPayload<Name>,
): void;
export function sendEvent(target: WebContents | undefined, name: SignalName): void;
export function sendEvent(
  target: WebContents | undefined,
  name: EventName | SignalName,
  ...values: unknown[]
): void {
  if (!target || target.isDestroyed()) return;
  target.send(desktopContract[name].channel, ...values);
}
