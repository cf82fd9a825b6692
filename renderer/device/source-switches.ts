/*
 * Holds the on and off state of sources in a stored setting and ties abort signals to it, so that
 * work begun under a signal ends once its source is turned off here. The map keeps, for each
 * source, the one controller that callers share until that happens.
 */
import { abortError } from "@/renderer/platform/async/abort";
import type { DesktopSourcesRecord } from "@/renderer/platform/settings/device-records";
import type { LocalSetting } from "@/renderer/platform/settings/local-setting";
import type { SourceName } from "./device-sources";

/** Which sources the person lets the assistant use. */
export type SourceSwitches = Readonly<{
  isOn(source: SourceName): boolean;
  turnOn(source: SourceName): void;
  turnOff(source: SourceName): void;
  /** Aborts when the source is switched off, and stays aborted when it comes on again. */
  whileOn(source: SourceName): AbortSignal;
}>;

export function createSourceSwitches(record: LocalSetting<DesktopSourcesRecord>): SourceSwitches {
  const uses = new Map<SourceName, AbortController>();
  const isOn = (source: SourceName) => record.getSnapshot()[source];
  const set = (source: SourceName, on: boolean) => record.set({ ...record.getSnapshot(), [source]: on });

  return {
    isOn,
    turnOn: (source) => set(source, true),
    turnOff(source) {
      set(source, false);
      uses.get(source)?.abort(abortError());
      // Without this, `whileOn` would hand out the aborted controller again after the source is
      // back on.
      uses.delete(source);
    },
    whileOn(source) {
      if (!isOn(source)) return AbortSignal.abort(abortError());
      const use = uses.get(source) ?? new AbortController();
      uses.set(source, use);
      return use.signal;
    },
  };
}
