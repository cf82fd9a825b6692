import type { WebContents } from "electron";
import type * as z from "zod/mini";
import { desktopContract } from "@/packages/desktop-contract/contract";
import type { EventOperation, SignalOperation } from "@/packages/desktop-contract/operation";

type Contract = typeof desktopContract;

/** What the host can push to a page: events carry one value, signals none. */
export type PushedOperation = {
  [Name in keyof Contract]: Contract[Name] extends EventOperation | SignalOperation ? Name : never;
}[keyof Contract];

export type PushedValues<Name extends PushedOperation> =
  Contract[Name] extends EventOperation<infer Payload> ? [value: z.input<Payload>] : [];

/** Pushes an event or a signal to one page. A page that is gone misses it. */
export function sendEvent<Name extends PushedOperation>(
  target: WebContents | undefined,
  name: Name,
  ...values: PushedValues<Name>
): void {
  if (!target || target.isDestroyed()) return;
  target.send(desktopContract[name].channel, ...values);
}
