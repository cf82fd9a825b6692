/*
 * Shows one command's shortcut and records a new one from the keyboard. The parent holds whether
 * the row is recording, while the row itself holds the message and whether a save is running.
 * While recording, chords arrive from the window's key events or from the system's capture keys.
 * Both ways lead through the same check before the save, and a chord that is turned down leaves
 * the row recording with a message, so the person can try another.
 */
import { Fragment, useEffect, useId, useRef, useState } from "react";
import type { CaptureShortcutOutcome } from "@/packages/desktop-contract/capture";
import { createLogger } from "@/packages/log/logger";
import { Reveal } from "@/renderer/design/composites/dialogs/reveal";
import { RowItem, RowText } from "@/renderer/design/composites/fields/row-parts";
import { KeyHint } from "@/renderer/design/composites/menus/key-hint";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { IconButton } from "@/renderer/design/foundation/buttons/icon-button";
import { currentPlatform } from "@/renderer/design/foundation/current-platform";
import { useLastDefined } from "@/renderer/design/foundation/hooks/use-last-defined";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import { RestoreIcon } from "@/renderer/design/foundation/icons/icons";
import type { ShortcutString } from "@/renderer/design/foundation/shortcuts/chord";
import { formatShortcut, shortcutParts } from "@/renderer/design/foundation/shortcuts/format-shortcut";
import { shortcutFromEvent } from "@/renderer/design/foundation/shortcuts/shortcut-from-event";
import { Text } from "@/renderer/design/foundation/typography/text";
import { checkRecordedChord } from "@/renderer/pages/window-context/commands/check-recorded-chord";
import type { ShortcutRow } from "@/renderer/pages/window-context/commands/shortcut-groups";
import { rendererCopy as copy } from "@/renderer/platform/localization/renderer-copy";
import { takeCaptureKeys } from "@/renderer/platform/page-events";
import styles from "./shortcut-recorder-row.module.css";

/** Null removes the chord. */
export type SaveChord = (chord: ShortcutString | null) => Promise<CaptureShortcutOutcome | "unsupported">;

type Props = Readonly<{
  row: ShortcutRow;
  /** Everything that holds a chord. */
  rows: readonly ShortcutRow[];
  isChanged: boolean;
  isRecording: boolean;
  onRecordingChange(isRecording: boolean): void;
  onChange: SaveChord;
}>;

const log = createLogger("settings");

export function ShortcutRecorderRow({
  row,
  rows,
  isChanged,
  isRecording,
  onRecordingChange,
  onChange,
}: Props) {
  const { label, detail, chord, defaultChord, digits } = row;
  const [message, setMessage] = useState<string>();
  const [isSaving, setSaving] = useState(false);
  const button = useRef<HTMLButtonElement>(null);
  const messageId = useId();
  // Keeps the last text while the message area closes, so that it doesn't go blank during that
  // time.
  const shownMessage = useLastDefined(message);
  const keys = chord ? formatShortcut(chord) : copy["settings.shortcuts.unassigned"];

  function stopRecording() {
    setMessage(undefined);
    onRecordingChange(false);
  }

  function record(pressed: ShortcutString) {
    // The check may hand back a chord of its own, so what gets saved is its result and not the
    // keys as pressed.
    const recorded = checkRecordedChord(row, rows, pressed);
    if (recorded.kind === "accepted") void save(recorded.chord);
    else setMessage(recorded.message);
  }

  async function save(next: ShortcutString | null) {
    // Until this is false again, further keys are swallowed and a blur doesn't end the recording.
    setSaving(true);
    try {
      const outcome = await onChange(next);
      // Any other outcome names its own message, and recording goes on. When a chord was being
      // removed there are no keys to name, so the text gets an empty string.
      if (outcome === "saved") stopRecording();
      else
        setMessage(copy[`settings.shortcuts.error.${outcome}`]({ keys: next ? formatShortcut(next) : "" }));
    } catch (error) {
      // Lands here when the save throws instead of giving an outcome, so the person gets the
      // general message.
      log.error("Could not save the shortcut", { error });
      setMessage(copy["common.error.generic.desc"]);
    }
    setSaving(false);
    // The person went on meanwhile, and writes elsewhere.
    if (document.activeElement !== button.current) onRecordingChange(false);
  }

  useEveryKey(isRecording, (event) => {
    // Tab, Escape, Backspace and Delete have a special meaning only without modifiers.
    // Ctrl+Backspace, for one, goes on to be read as a chord.
    const isAlone = !(event.ctrlKey || event.altKey || event.shiftKey || event.metaKey);
    // Returns before the event is stopped, so Tab still moves the focus and nobody is trapped in
    // the recorder.
    if (isAlone && event.key === "Tab") return stopRecording();
    // Also done for repeats and during a save, as those keys would otherwise press the button or
    // run a command.
    event.preventDefault();
    event.stopImmediatePropagation();
    // A key held down sends repeats, which would check and save the same chord again and again.
    if (event.repeat || isSaving) return;
    if (isAlone && event.key === "Escape") return stopRecording();
    if (isAlone && (event.key === "Backspace" || event.key === "Delete")) return void save(null);
    // Gives nothing while the keys don't make a chord yet, and then recording simply waits for the
    // next key.
    const pressed = shortcutFromEvent(event);
    if (pressed) record(pressed);
  });
  // A chord from the system takes the same path as a pressed one, and is likewise ignored during a
  // save.
  useCaptureKeys(isRecording, (chord) => isSaving || record(chord));

  return (
    <RowItem look="separated">
      <div className={styles.line}>
        <RowText title={label} detail={detail} oneLine="neither" />
        <div className={styles.controls}>
          {isChanged && !isRecording && (
            <IconButton
              label={`${copy["settings.shortcuts.reset"]}: ${label}`}
              variant="tint"
              size="compact"
              disabled={isSaving}
              onClick={() => {
                // This button goes once the default is back.
                button.current?.focus();
                // Null means that the command has no chord by default, so there is nothing to
                // check. A real default goes through the check, because another command may have
                // taken it since.
                if (defaultChord === null) void save(null);
                else record(defaultChord);
              }}
            >
              <RestoreIcon size={14} />
            </IconButton>
          )}
          <Button
            ref={button}
            variant="secondary"
            size="small"
            className={styles.chord}
            aria-label={`${label}: ${isRecording ? copy["settings.shortcuts.recording"] : keys}`}
            aria-pressed={isRecording}
            aria-describedby={message ? messageId : undefined}
            disabled={chord === undefined}
            onClick={() => {
              setMessage(undefined);
              onRecordingChange(!isRecording);
            }}
            onBlur={() => {
              // During a save the row is left alone, so that a refusal can still be shown. The
              // save looks at the focus itself when it ends.
              if (isRecording && !isSaving) stopRecording();
            }}
          >
            {isRecording ? copy["settings.shortcuts.recording"] : <Keys chord={chord} digits={digits} />}
          </Button>
        </div>
      </div>
      <Reveal open={message !== undefined}>
        <Text id={messageId} role="alert" tone="validation" className={styles.message}>
          {shownMessage}
        </Text>
      </Reveal>
    </RowItem>
  );
}

/**
 * Puts a plus between the parts except on a Mac: three parts get two plus signs elsewhere and none
 * there. Each part also serves as its React key, so the parts of a chord have to differ.
 */
function Keys({ chord, digits }: Pick<ShortcutRow, "chord" | "digits">) {
  if (!chord) return copy["settings.shortcuts.unassigned"];
  return (
    <span dir="ltr" className={styles.keys} data-digits={digits}>
      {shortcutParts(chord).map((part, index) => (
        <Fragment key={part}>
          {index > 0 && currentPlatform() !== "mac" && "+"}
          <KeyHint>{part}</KeyHint>
        </Fragment>
      ))}
    </span>
  );
}

/** Hears the window's keys before all others do. */
function useEveryKey(isListening: boolean, onKey: (event: KeyboardEvent) => void): void {
  // Keeps one listener for as long as recording lasts, while the callback still sees the latest
  // render, such as whether a save is running.
  const listener = useStableCallback(onKey);
  useEffect(() => {
    if (!isListening) return undefined;
    // The capture phase on the window comes before handlers further down the page. Removing the
    // listener needs the same capture setting, or it would stay.
    window.addEventListener("keydown", listener, { capture: true });
    return () => window.removeEventListener("keydown", listener, { capture: true });
  }, [isListening, listener]);
}

/** The system would open quick capture with its keys, wherever they are pressed. */
function useCaptureKeys(isListening: boolean, onChord: (chord: ShortcutString) => void): void {
  const listener = useStableCallback(onChord);
  // What taking the keys returns is the effect's cleanup, so they are given back when recording
  // stops or the row goes away.
  useEffect(() => (isListening ? takeCaptureKeys(listener) : undefined), [isListening, listener]);
}
