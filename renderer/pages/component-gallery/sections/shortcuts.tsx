/*
 * Shows how shortcuts are written, recorded, heard and hinted at. A chord pressed in the field is
 * checked and, if accepted, becomes the one that the counters on the page and in the sheet listen
 * for. The last example binds a row of digit chords to buttons and shows their caps while the
 * modifiers are held. Chords are kept in one neutral notation and formatted only for display.
 */
import { type KeyboardEvent, useState } from "react";
import { Sheet } from "@/renderer/design/composites/dialogs/sheet";
import { TextField } from "@/renderer/design/composites/fields/text-field";
import { KeyHint } from "@/renderer/design/composites/menus/key-hint";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { checkCustomShortcut } from "@/renderer/design/foundation/shortcuts/check-custom-shortcut";
import { expandDigitShortcut } from "@/renderer/design/foundation/shortcuts/chord";
import { ariaKeyShortcuts, formatShortcut } from "@/renderer/design/foundation/shortcuts/format-shortcut";
import { shortcutFromEvent } from "@/renderer/design/foundation/shortcuts/shortcut-from-event";
import { useHotkey, useHotkeys } from "@/renderer/design/foundation/shortcuts/use-hotkeys";
import { useShortcutHeld } from "@/renderer/design/foundation/shortcuts/use-shortcut-held";
import { Example, GallerySection, Specimen } from "@/renderer/pages/component-gallery/gallery-section";
import { Opens } from "@/renderer/pages/component-gallery/opens";

const SAMPLES = ["Mod+K", "Mod+Shift+W", "Control+Tab", "Alt+ArrowUp", "Mod+Enter", "Mod+[", "F5"];
/**
 * Keyed by what `checkCustomShortcut` returns. A problem without an entry would refuse the chord
 * and show no message.
 */
const PROBLEMS = { "needs-modifier": "Add a modifier key.", reserved: "The system uses this one." };
const CHATS = ["Mira", "Jonas", "Family"];

export default function ShortcutsSection() {
  // The last accepted chord. Both counters receive it, so a new recording changes what they listen
  // for at once.
  const [chord, setChord] = useState("Mod+Shift+U");
  const [error, setError] = useState<string>();

  function record(event: KeyboardEvent) {
    const pressed = shortcutFromEvent(event.nativeEvent);
    // Tab and Shift+Tab keep their usual effect, so that keyboard users can still leave the field.
    // Presses that yield no chord are left alone as well.
    if (!pressed || pressed === "Tab" || pressed === "Shift+Tab") return;
    // From here on the press belongs to the recorder. Otherwise the browser could carry out its
    // own action for the chord, and handlers further up could react to it.
    event.preventDefault();
    event.stopPropagation();
    const problem = checkCustomShortcut(pressed);
    // Clears the message of an earlier refusal when the new chord is fine. A refused chord shows
    // its message and leaves the previous one in force.
    setError(problem && PROBLEMS[problem]);
    if (!problem) setChord(pressed);
  }

  return (
    <GallerySection
      title="Shortcuts"
      intro="A chord is the same on every keyboard, and written as the platform writes it."
    >
      <Example title="Key caps" layout="grid">
        {SAMPLES.map((sample) => (
          <Specimen key={sample} label={sample}>
            <KeyHint>{formatShortcut(sample)}</KeyHint>
          </Specimen>
        ))}
      </Example>
      <Example
        title="Recording and scopes"
        note="Record a chord, then press it outside the field. While the sheet is open, only its own count rises."
        layout="column"
      >
        <TextField
          size="regular"
          label="Press a chord"
          dir="ltr"
          readOnly
          value={formatShortcut(chord)}
          error={error}
          onKeyDown={record}
        />
        <Counter chord={chord} />
        <Opens label="Open a sheet">
          {(state) => (
            <Sheet {...state} title="A scope of its own" closeLabel="Close">
              <Counter chord={chord} />
            </Sheet>
          )}
        </Opens>
      </Example>
      <Example title="Held modifiers" note={`Hold the modifiers of ${formatShortcut("Mod+Alt+1")}.`}>
        <Switcher />
      </Example>
    </GallerySection>
  );
}

function Counter({ chord }: Readonly<{ chord: string }>) {
  const [count, setCount] = useState(0);
  // Counts from the previous value instead of the rendered `count`, so presses that arrive before
  // the next render are all counted.
  useHotkey(chord, () => setCount((before) => before + 1));
  return <output>Presses heard here: {count}</output>;
}

function Switcher() {
  const [current, setCurrent] = useState(0);
  // Cut to the number of chats, so that each chord has a name at the same index. If the chord
  // can't be expanded the list is empty and no buttons appear.
  const chords = expandDigitShortcut("Mod+Alt+1")?.slice(0, CHATS.length) ?? [];
  // Asking about the first chord is enough, since the chords differ only in their digit and share
  // the modifiers.
  const isHeld = useShortcutHeld(chords[0]);
  // The index links chord, chat and button: the second chord sets `current` to 1, just as a click
  // on the second button does.
  useHotkeys(chords.map((hotkey, index) => ({ hotkey, callback: () => setCurrent(index) })));
  return chords.map((chord, index) => (
    <Button
      key={chord}
      variant={index === current ? "secondary" : "tertiary"}
      aria-pressed={index === current}
      aria-keyshortcuts={ariaKeyShortcuts(chord)}
      trailing={<KeyHint shown={isHeld}>{formatShortcut(chord)}</KeyHint>}
      onClick={() => setCurrent(index)}
    >
      {CHATS[index]}
    </Button>
  ));
}
