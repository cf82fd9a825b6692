import { useCallback, useEffect, useMemo, useRef, useState } from "react";
import { createLogger } from "@/packages/log/logger";
import type { CallDevice } from "@/renderer/calls/records/call-media";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { DEFAULT_DEVICE } from "@/renderer/platform/media/audio-devices";
import type { AudioDevices } from "@/renderer/platform/settings/desktop-settings";
import type { LocalSetting } from "@/renderer/platform/settings/local-setting";
import { useStore } from "@/renderer/platform/state/use-store";
import { toCallDevice } from "./call-device";

const log = createLogger("audio-devices");

/** What a menu of microphones or speakers shows. */
export type AudioDeviceMenu = Readonly<{
  /** The system's default comes first. */
  options: readonly CallDevice[];
  /** The default's while the chosen device is unplugged. */
  value: string;
  /** Without the default, which is one of them. */
  count: number;
  /** Of the device that is used now. */
  name: string;
  choose(id: string): void;
}>;

export type AudioDeviceChoices = Readonly<{
  microphone: AudioDeviceMenu;
  speaker: AudioDeviceMenu;
  /** The system tells the names only to a page that may use the microphone. Without any device, none is missing. */
  isNamed: boolean;
  refresh(): void;
}>;

/** Nothing until the devices are known. */
export function useAudioDeviceChoices(store: LocalSetting<AudioDevices>): AudioDeviceChoices | undefined {
  const chosen = useStore(store);
  const { devices, refresh } = usePresentDevices();
  return useMemo(() => {
    if (!devices) return undefined;
    const audible = devices.filter(({ kind }) => kind !== "videoinput");
    const menuOf = (kind: keyof AudioDevices) =>
      deviceMenu(
        devices.filter((device) => device.kind === MEDIA_KINDS[kind]),
        chosen[kind],
        // Read anew, for another window may have changed the other kind.
        (id) => store.set({ ...store.getSnapshot(), [kind]: id }),
      );
    return {
      microphone: menuOf("microphone"),
      speaker: menuOf("speaker"),
      isNamed: audible.length === 0 || audible.some(({ label }) => label !== ""),
      refresh,
    };
  }, [devices, chosen, store, refresh]);
}

const MEDIA_KINDS = { microphone: "audioinput", speaker: "audiooutput" } as const;

function usePresentDevices() {
  const [devices, setDevices] = useState<readonly MediaDeviceInfo[]>();
  const latestListing = useRef<Promise<unknown>>(undefined);

  const refresh = useCallback(() => {
    const listing = navigator.mediaDevices.enumerateDevices();
    latestListing.current = listing;
    listing.then(
      (present) => {
        if (latestListing.current !== listing) return;
        // Each listing is made anew, mostly of the same devices.
        setDevices((last) => (JSON.stringify(last) === JSON.stringify(present) ? last : present));
      },
      (error) => log.warning("Could not list this Mac's audio devices", { error }),
    );
  }, []);

  useEffect(() => {
    refresh();
    navigator.mediaDevices.addEventListener("devicechange", refresh);
    // Whoever comes back may have allowed the microphone in the system's settings.
    window.addEventListener("focus", refresh);
    return () => {
      latestListing.current = undefined;
      navigator.mediaDevices.removeEventListener("devicechange", refresh);
      window.removeEventListener("focus", refresh);
    };
  }, [refresh]);

  return { devices, refresh };
}

/** Windows also has one for calls, which is among the others as well. */
const STANDING_FOR_OTHERS = ["", DEFAULT_DEVICE, "communications"];

function deviceMenu(
  present: readonly MediaDeviceInfo[],
  chosenId: string | undefined,
  store: (id: string | undefined) => void,
): AudioDeviceMenu {
  const devices = present.filter(({ deviceId }) => !STANDING_FOR_OTHERS.includes(deviceId)).map(toCallDevice);
  const defaultName = present
    .find(({ deviceId }) => deviceId === DEFAULT_DEVICE)
    ?.label.replace(/^Default - /, "");
  const chosen = devices.find(({ id }) => id === chosenId);
  return {
    options: [
      {
        id: DEFAULT_DEVICE,
        label: defaultName
          ? rendererCopy["audio_devices.system_default_named"]({ name: defaultName })
          : rendererCopy["audio_devices.system_default"],
      },
      ...devices,
    ],
    value: chosen?.id ?? DEFAULT_DEVICE,
    count: devices.length,
    name: chosen?.label ?? (defaultName || rendererCopy["audio_devices.system_default"]),
    choose: (id) => store(id === DEFAULT_DEVICE ? undefined : id),
  };
}
