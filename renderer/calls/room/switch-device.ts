import type { Room } from "livekit-client";
import type { CallDeviceKind } from "@/renderer/calls/records/call-media";

export async function switchDevice(room: Room, kind: CallDeviceKind, deviceId: string): Promise<void> {
  const isSwitched = await room.switchActiveDevice(kind, deviceId);
  if (!isSwitched) throw new Error(`The room could not use another ${kind}`);
}
