import * as z from "zod/mini";
import { textSchema, type ValueOf } from "@/packages/desktop-contract/value-schemas";
import type { ChatEngine } from "@/renderer/chat/chat-engine";
import { isJsonObject } from "@/renderer/platform/api/wire-schemas";
import { onAbort } from "@/renderer/platform/async/abort";
import { localTimeOf } from "@/renderer/platform/service-clock";

/** Something that the service asks of one computer. `call_id` is the answer's address. */
export type DeviceCall = ValueOf<typeof deviceCallSchema>;
export const deviceCallSchema = z.object({
  call_id: textSchema(1, 128),
  device_id: z.string(),
  /** On whose behalf it runs. */
  thread_id: textSchema(1, 300),
  kind: z.string(),
  request: z.custom<Readonly<Record<string, unknown>>>(isJsonObject),
  expires_at: z.iso.datetime({ offset: true }),
});

/** Hands on the calls for this computer as they arrive, until the signal aborts. */
export function followDeviceCalls(
  { hostEvents }: Pick<ChatEngine, "hostEvents">,
  deviceId: string,
  take: (call: DeviceCall) => void,
  signal: AbortSignal,
): void {
  const stop = hostEvents.subscribe(({ type, payload }) => {
    if (type !== "device_call") return;
    const call = deviceCallSchema.safeParse(payload).data;
    if (call?.device_id === deviceId) take(call);
  });
  onAbort(signal, stop);
}

export const expiryOf = ({ expires_at }: Pick<DeviceCall, "expires_at">): number =>
  localTimeOf(Date.parse(expires_at));
