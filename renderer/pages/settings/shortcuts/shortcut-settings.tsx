/*
 * Draws the shortcut rows group by group, then the choice of the sending key, then a button that
 * restores the defaults while some row differs from its own. The chords and the sending key come
 * in as props and every choice goes out through a callback; the state kept here is just which row
 * records. For the conflict checks the sending key is dressed up as one more row, so a chord is
 * compared with it in the same way as with a command's.
 */
import { useRef, useState } from "react";
import { Reveal } from "@/renderer/design/composites/dialogs/reveal";
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { Button } from "@/renderer/design/foundation/buttons/button";
import type { ShortcutString } from "@/renderer/design/foundation/shortcuts/chord";
import { PageHeader } from "@/renderer/design/foundation/typography/page-header";
import { findChordConflict, isSameChord } from "@/renderer/pages/window-context/commands/command-chords";
import type { ShortcutGroup, ShortcutRow } from "@/renderer/pages/window-context/commands/shortcut-groups";
import { rendererCopy as copy } from "@/renderer/platform/localization/renderer-copy";
import type { SendKey } from "@/renderer/platform/settings/shortcut-settings";
import { SendKeyChoice } from "./send-key-choice";
import { type SaveChord, ShortcutRecorderRow } from "./shortcut-recorder-row";

type Props = Readonly<{
  groups: readonly ShortcutGroup[];
  sendKey: SendKey;
  onSendKeyChange(key: SendKey): void;
  /**
   * `null` leaves the row without a chord. The answer tells the recorder row whether the chord was
   * saved, and may come late.
   */
  onChange(rowId: string, chord: ShortcutString | null): ReturnType<SaveChord>;
  onRestoreDefaults(): void;
}>;

/** Which keys run the commands of the window, and which one sends a message. */
export function ShortcutSettings({ groups, sendKey, onSendKeyChange, onChange, onRestoreDefaults }: Props) {
  // One id for the whole page instead of a flag per row, so two rows can't record at once.
  // `undefined` means that none does.
  const [recordingId, setRecordingId] = useState<string>();
  const defaultSendKey = useRef<HTMLInputElement>(null);
  const rows = groups.flatMap((group) => group.rows);
  // The recorder rows are checked against this longer list, the sending key against `rows` alone,
  // which holds just what the groups show.
  const rowsWithSending = [...rows, sendingRow(sendKey)];
  return (
    <>
      <PageHeader intro={copy["settings.shortcuts.hint"]}>
        {copy["settings.shortcuts.show_shortcuts"]}
      </PageHeader>
      {groups.map((group) => (
        <OptionGroup key={group.title} title={group.title}>
          {group.rows.map((row) => (
            <ShortcutRecorderRow
              key={row.id}
              row={row}
              rows={rowsWithSending}
              isChanged={isChanged(row)}
              isRecording={row.id === recordingId}
              // The row before may end only after the next one has begun.
              onRecordingChange={(isRecording) =>
                setRecordingId((current) => (isRecording ? row.id : current === row.id ? undefined : current))
              }
              onChange={(chord) => onChange(row.id, chord)}
            />
          ))}
        </OptionGroup>
      ))}
      <SendKeyChoice
        ref={defaultSendKey}
        sendKey={sendKey}
        onChange={onSendKeyChange}
        holder={(key) => findChordConflict(rows, sendingRow(key))}
      />
      <Reveal open={rows.some(isChanged)}>
        <Button
          variant="secondary"
          onClick={() => {
            // This button goes once the defaults are back.
            defaultSendKey.current?.focus();
            onRestoreDefaults();
          }}
        >
          {copy["settings.shortcuts.reset_all"]}
        </Button>
      </Reveal>
    </>
  );
}

/** Lets the checks see the key that sends. Enter alone is no command's. */
function sendingRow(sendKey: SendKey): ShortcutRow {
  return {
    id: "send",
    label: copy["settings.shortcuts.send"],
    chord: sendKey === "Enter" ? null : sendKey,
    defaultChord: null,
  };
}

/**
 * An `undefined` chord isn't known yet and doesn't count as a change. `null` is a choice: a row
 * whose default is "Mod+F" and whose chord is `null` has changed.
 */
function isChanged({ chord, defaultChord }: ShortcutRow): boolean {
  return chord !== undefined && !isSameChord(chord, defaultChord);
}
