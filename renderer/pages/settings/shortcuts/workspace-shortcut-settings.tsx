/*
 * Joins the shortcut page to its two sources: a local setting with the overrides and the sending
 * key, and the host's chord for quick capture. A change is routed by row id, either to the host,
 * whose answer is passed on, or straight into the setting. Restoring the defaults goes through
 * both and offers an undo, which merges the earlier state with whatever was chosen in between and
 * writes it the same way.
 */
import { useMemo } from "react";
import { createLogger } from "@/packages/log/logger";
import type { ToastRequest } from "@/renderer/design/foundation/notices/toast-request";
import { useUndoToast } from "@/renderer/design/foundation/notices/use-undo-toast";
import type { ShortcutString } from "@/renderer/design/foundation/shortcuts/chord";
import { formatShortcut } from "@/renderer/design/foundation/shortcuts/format-shortcut";
import { isSameChord } from "@/renderer/pages/window-context/commands/command-chords";
import type { Keymap } from "@/renderer/pages/window-context/commands/keymap";
import {
  buildShortcutGroups,
  QUICK_CAPTURE_SHORTCUT_ID,
} from "@/renderer/pages/window-context/commands/shortcut-groups";
import { WORKSPACE_COMMANDS } from "@/renderer/pages/window-context/commands/workspace-commands";
import type { CaptureShortcut } from "@/renderer/platform/host/capture";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { LocalSetting } from "@/renderer/platform/settings/local-setting";
import {
  DEFAULT_SHORTCUT_SETTINGS,
  type ShortcutSettings as StoredShortcuts,
} from "@/renderer/platform/settings/shortcut-settings";
import { useOptionalStore, useStore } from "@/renderer/platform/state/use-store";
import { ShortcutSettings } from "./shortcut-settings";

type Props = Readonly<{
  keymap: Keymap;
  shortcuts: LocalSetting<StoredShortcuts>;
  captureShortcut: CaptureShortcut | undefined;
}>;

const log = createLogger("settings");

/** The window's commands are chosen on this device; quick capture's keys belong to the host. */
export function WorkspaceShortcutSettings({ keymap, shortcuts, captureShortcut }: Props) {
  const offerUndo = useUndoToast();
  const { sendKey } = useStore(shortcuts);
  const captureChord = useOptionalStore(captureShortcut);
  // Quick capture is passed on only if the host names a default for it. Its chord may still be
  // `undefined` then, which differs from `null`, no chord at all.
  const groups = useMemo(() => {
    const defaultChord = captureShortcut?.defaultChord;
    return buildShortcutGroups(keymap, defaultChord ? { chord: captureChord, defaultChord } : undefined);
  }, [keymap, captureShortcut, captureChord]);

  async function change(id: string, chord: ShortcutString | null) {
    if (captureShortcut && id === QUICK_CAPTURE_SHORTCUT_ID) return captureShortcut.set(chord);
    // Read at the time of the change, not from the last render, so that two quick changes don't
    // undo each other.
    const stored = shortcuts.getSnapshot();
    shortcuts.set({ ...stored, overrides: withChord(stored.overrides, id, chord) });
    return "saved";
  }

  async function restoreDefaults() {
    // Taken before anything is written, since the undo needs both values as they were.
    const [stored, chord] = [shortcuts.getSnapshot(), captureShortcut?.getSnapshot()];
    const failure = rendererCopy["common.error.generic.desc"];
    // Aborting takes the message of success away. The undo does so first of all, which also lets
    // the code after the wait see that it has run.
    const told = new AbortController();
    /** What was chosen since stays. */
    const undo = async () => {
      told.abort();
      const { overrides, sendKey } = shortcuts.getSnapshot();
      // Quick capture counts as untouched at either its earlier chord or the default, because the
      // host may not have answered yet. With Alt+K before and Alt+W as the default, a present
      // Alt+J was chosen since and is left alone.
      const isReset = [chord, captureShortcut?.defaultChord].includes(captureShortcut?.getSnapshot());
      // Later overrides win: { pin: F6, find: F8 } before and { find: F7 } now give { pin: F6,
      // find: F7 }. The earlier sending key returns only if the present one is still the default.
      const restored = {
        overrides: { ...stored.overrides, ...overrides },
        sendKey: sendKey === DEFAULT_SHORTCUT_SETTINGS.sendKey ? stored.sendKey : sendKey,
      };
      const refusal = await replaceAll(restored, isReset ? chord : undefined);
      if (refusal) throw new Error(refusal);
    };
    const tell = (done: ToastRequest) =>
      offerUndo(done, { action: "undo_restore_shortcuts", run: undo, failure });
    // Shown before the host answers, so a slow host doesn't hold up the undo.
    tell({ message: rendererCopy["settings.shortcuts.reset_done"], signal: told.signal });
    const refusal = await replaceAll(DEFAULT_SHORTCUT_SETTINGS, captureShortcut?.defaultChord).catch(
      (error: unknown) => {
        log.error("Could not restore quick capture", { error });
        return failure;
      },
    );
    // Whoever has taken it back meanwhile wants none of these keys.
    if (!refusal || told.signal.aborted) return;
    told.abort();
    tell({ failed: true, message: refusal });
  }

  /** Tells why quick capture can't have its keys. */
  async function replaceAll(stored: StoredShortcuts, chord: ShortcutString | null | undefined) {
    // Written before the host is asked, so the commands change even if quick capture is refused.
    // An `undefined` chord leaves quick capture alone.
    shortcuts.set(stored);
    const outcome = chord === undefined ? undefined : await captureShortcut?.set(chord);
    if (!chord || !outcome || outcome === "saved") return undefined;
    return rendererCopy[`settings.shortcuts.error.${outcome}`]({ keys: formatShortcut(chord) });
  }

  return (
    <ShortcutSettings
      groups={groups}
      sendKey={sendKey}
      onSendKeyChange={(key) => shortcuts.set({ ...shortcuts.getSnapshot(), sendKey: key })}
      onChange={change}
      onRestoreDefaults={restoreDefaults}
    />
  );
}

/** Only what differs from a default is kept, so that a later version may change the others. */
function withChord(
  { ...overrides }: StoredShortcuts["overrides"],
  id: string,
  chord: ShortcutString | null,
): StoredShortcuts["overrides"] {
  const command = WORKSPACE_COMMANDS.find((each) => each.id === id);
  if (!command) return overrides;
  // The old entry goes first, so choosing the default leaves none behind: "Mod+F" for Find gives
  // {}, while `null` is kept as { find: null }.
  const { [command.id]: _, ...others } = overrides;
  return isSameChord(chord, command.defaultChord) ? others : { ...others, [id]: chord };
}
