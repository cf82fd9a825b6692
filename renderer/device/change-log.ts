import type { DeviceChange } from "@/renderer/platform/settings/device-records";
import type { LocalSetting } from "@/renderer/platform/settings/local-setting";
import { type DeviceCall, expiryOf } from "./device-call";

/**
 * The calls that changed something on this computer, or may have. They are stored before they run, so that none
 * runs again after a reload, and until they expire, since the service may deliver them for that long.
 */
export type ChangeLog = Readonly<{
  has(callId: string): boolean;
  add(call: DeviceCall): void;
  /** The service has the answer, or wants none. */
  noteAnswered(callId: string): void;
  unanswered(): readonly DeviceChange[];
}>;

export function createChangeLog(record: LocalSetting<readonly DeviceChange[]>, now: () => number): ChangeLog {
  const current = () =>
    record.getSnapshot().filter(({ expiresAt }) => expiryOf({ expires_at: expiresAt }) > now());
  return {
    has: (callId) => record.getSnapshot().some((change) => change.callId === callId),
    add({ call_id, thread_id, kind, expires_at }) {
      const change = { callId: call_id, threadId: thread_id, kind, expiresAt: expires_at, answered: false };
      record.set([...current(), change]);
    },
    noteAnswered(callId) {
      if (!record.getSnapshot().some((change) => change.callId === callId && !change.answered)) return;
      record.set(
        current().map((change) => (change.callId === callId ? { ...change, answered: true } : change)),
      );
    },
    unanswered: () => current().filter(({ answered }) => !answered),
  };
}
