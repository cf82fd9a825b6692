/*
 * Wraps the bridge's quick-capture requests in two adapters, one for the shortcut setting and one
 * for the panel's own page. Each is undefined unless the bridge offers every method it needs, so a
 * caller tests the adapter once and not each method. The shortcut is an observable that starts
 * unknown and is filled by a read from the host. The panel's requests return nothing to the
 * caller, and a refused one ends in the log.
 */
import { type CaptureShortcutOutcome, defaultCaptureShortcut } from "@/packages/desktop-contract/capture";
import type { DesktopBridge } from "@/packages/desktop-contract/contract";
import { shortcutChordSchema } from "@/packages/desktop-contract/shared-records";
import type { Observable } from "@/renderer/platform/state/observable";
import { createHostValue } from "./host-value";
import { logRefusal, warnOfRefusal } from "./log-refusal";
import { offers } from "./offers";

/** The chord that opens quick capture from any application: null for none, undefined until it is known. */
export type CaptureShortcut = Observable<string | null | undefined> &
  Readonly<{
    defaultChord: string;
    set(chord: string | null): Promise<CaptureShortcutOutcome | "unsupported">;
  }>;

export function adaptCaptureShortcut(bridge: DesktopBridge): CaptureShortcut | undefined {
  if (!offers(bridge, "getCaptureShortcut", "setCaptureShortcut")) return undefined;
  const saved = createHostValue<string | null | undefined>({
    initial: undefined,
    read: bridge.getCaptureShortcut,
    onFailure: logRefusal("Could not read quick capture's shortcut"),
  });
  return {
    defaultChord: defaultCaptureShortcut,
    getSnapshot: saved.getSnapshot,
    subscribe: saved.subscribe,
    async set(chord) {
      // A chord that fails the schema ends here and never reaches the host. Null skips the check,
      // because it must still be sent to take the shortcut away.
      if (chord !== null && !shortcutChordSchema.safeParse(chord).success) return "unsupported";
      const outcome = await bridge.setCaptureShortcut(chord);
      // With another outcome the observable stays as it was, so subscribers never see a chord that
      // the host didn't keep.
      if (outcome === "saved") saved.set(chord);
      return outcome;
    },
  };
}

/** The quick-capture panel, for its own page. */
export type CaptureWindow = Readonly<{
  onShown(listener: () => void): () => void;
  fit(height: number): void;
  hide(): void;
  /** Shows it again, and leaves the keyboard where it is. */
  comeBack(): void;
  showApplication(): void;
}>;

export function adaptCaptureWindow(bridge: DesktopBridge): CaptureWindow | undefined {
  if (!offers(bridge, "onCaptureShown", "fitCapture", "hideCapture", "returnCapture", "showApplication"))
    return undefined;
  const refused = warnOfRefusal("The capture window refused a request");
  return {
    onShown: bridge.onCaptureShown,
    // Rounds up, so a height of 120.2 asks for 121 and the last fraction of the content isn't cut
    // off.
    fit: (height) => void bridge.fitCapture(Math.ceil(height)).catch(refused),
    hide: () => void bridge.hideCapture().catch(refused),
    comeBack: () => void bridge.returnCapture().catch(refused),
    showApplication: () => void bridge.showApplication().catch(refused),
  };
}
