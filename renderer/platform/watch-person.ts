import { APP_LEFT_EVENT, APP_PRESS_EVENT } from "@/packages/desktop-contract/app-press";
import { MESSAGE_FIELD, messageBehind } from "./message-field";
import { isTypingAhead } from "./typing-ahead";

/** What a person has done in the page since the watch began. */
export type PersonWatch = Readonly<{
  /** The focus is somewhere else, or was there to write. A client that moves it by itself doesn't count. */
  hasMovedFocus(): boolean;
  /**
   * They have moved the focus or written in a field. What they do in the dialog in which the watch began doesn't count:
   * it waits with them.
   */
  hasGoneOn(): boolean;
  isWriting(): boolean;
}>;

let presses = 0;
let lastLetter = -1;
/** What the letters go on with was begun in another field than a message's, or in an app. */
let isWrittenElsewhere = false;
/** Or it was begun in this message, which may have left with its chat. */
let message: WeakRef<Element> | undefined;
let lastField: Readonly<{ press: number; field: WeakRef<Element> }> | undefined;
let isListening = false;

/** Whether the last thing that the person pressed was a letter, also where no field took it. */
export function isPersonWriting(): boolean {
  listen();
  return lastLetter === presses;
}

/** A field has left with somebody before it who may not have noticed, and what they write next was for that. */
export function expectStrayWords(): void {
  listen();
  isWrittenElsewhere = true;
}

/** Whether the letter that is pressed now doesn't go on with a sentence whose field has left under the hands. */
export function beginsToWrite(): boolean {
  listen();
  return !isWrittenElsewhere && (!message || message.deref()?.isConnected === true);
}

export function watchPerson(): PersonWatch {
  listen();
  const { body, activeElement } = document;
  const begin = presses;
  // The watch may outlive the screen that it began on.
  const start = new WeakRef(activeElement ?? body);
  /** A press that began the watch gives the keys back there. */
  const home = new WeakRef(messageBehind(activeElement) ?? body);
  const dialog = new WeakRef(dialogAround(activeElement) ?? body);
  const waits = (place: Element | null) => dialogAround(place) === dialog.deref();
  const writtenIn = () => (lastField && lastField.press > begin ? lastField.field.deref() : undefined);

  function hasMovedFocus(): boolean {
    const isElsewhere = (place?: Element | null) =>
      place && place !== body && place !== start.deref() && !isTypingAhead(place);
    const { activeElement: focused } = document;
    const isFocusElsewhere = focused !== home.deref() && isElsewhere(focused);
    return presses > begin && Boolean(isFocusElsewhere || isElsewhere(writtenIn()));
  }
  return {
    hasMovedFocus,
    hasGoneOn() {
      const field = writtenIn();
      return (field && !waits(field)) || (hasMovedFocus() && !waits(document.activeElement));
    },
    isWriting: () => presses > begin && isPersonWriting(),
  };
}

/** Once for the whole page, as there is one person at it. */
function listen(): void {
  if (isListening) return;
  isListening = true;
  const note = (isLetter: boolean, isEnd = !isLetter) => {
    presses += 1;
    if (isLetter) lastLetter = presses;
    if (!isEnd) return;
    isWrittenElsewhere = false;
    message = undefined;
  };
  const options = { capture: true };
  addEventListener(
    "keydown",
    // The host hands on what is pressed in an app or a frame, where the person also goes on writing.
    // A form goes on by Tab, the arrows and what is pasted.
    (event) =>
      !event.isTrusted ||
      PART_OF_A_LETTER.test(event.key) ||
      note(isLetter(event), /^(Enter|Escape)$/.test(event.key)),
    options,
  );
  // A field also takes what is pasted, deleted or composed.
  addEventListener(
    "input",
    (event) => {
      const { target } = event;
      // A switch has nothing written in it.
      const isWriting = "inputType" in event;
      note(isWriting);
      if (!(target instanceof Element)) return;
      const isMessage = target.matches(MESSAGE_FIELD);
      isWrittenElsewhere = isWriting && !isMessage;
      message = isMessage ? new WeakRef(target) : undefined;
      if (!isTypingAhead(target)) lastField = { press: presses, field: new WeakRef(target) };
    },
    options,
  );
  // What they write in an app isn't heard here.
  addEventListener(APP_PRESS_EVENT, () => {
    note(true);
    isWrittenElsewhere = true;
  });
  addEventListener(APP_LEFT_EVENT, () => note(false));
  // The second press of a double click may land on what has come in since.
  addEventListener("mousedown", ({ detail }) => detail > 1 || note(false), options);
  // A menu that keeps the focus in its search lets no other event of a press through.
  addEventListener("click", ({ detail }) => detail === 1 && note(false), options);
}

/** Windows has Control go ahead of AltGr. */
const PART_OF_A_LETTER = /^(Shift|AltGraph|Control|Alt|CapsLock|Dead)$/;

/** A space presses a control, and counts in a field by its input, as Backspace does. Where there is neither, both belong to a sentence. */
const isLetter = ({ key, ctrlKey, metaKey, target }: KeyboardEvent) =>
  (key === " " || key === "Backspace" ? target === document.body : key.length === 1) && !ctrlKey && !metaKey;

const dialogAround = (place: Element | null) => place?.closest("[role=dialog], [role=alertdialog]") ?? null;
