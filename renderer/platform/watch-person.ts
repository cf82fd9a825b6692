/** What a person has done in the page since the watch began. */
export type PersonWatch = Readonly<{
  /** The focus is somewhere else, or was there to write. A client that moves it by itself doesn't count. */
  hasMovedFocus(): boolean;
  /**
   * They have moved the focus or written something, even if no field took it. What they do in the dialog in which the
   * watch began doesn't count: it waits with them.
   */
  hasGoneOn(): boolean;
  /** The last thing that they pressed wrote something, or would have in a field. */
  isWriting(): boolean;
}>;

let presses = 0;
let lastWriting: Readonly<{ press: number; place: WeakRef<Element> }> | undefined;
let isListening = false;

export function watchPerson(): PersonWatch {
  listen();
  const { body, activeElement } = document;
  const begin = presses;
  // The watch may outlive the screen that it began on.
  const start = new WeakRef(activeElement ?? body);
  const dialog = new WeakRef(dialogAround(activeElement) ?? body);
  const waits = (place: Element | null) =>
    dialog.deref() !== body && (place === body || dialogAround(place) === dialog.deref());
  const writtenIn = () => (lastWriting && lastWriting.press > begin ? lastWriting.place.deref() : undefined);

  function hasMovedFocus(): boolean {
    const isElsewhere = (place: Element | null) => place !== body && place !== start.deref();
    const place = writtenIn();
    return (
      (presses > begin && isElsewhere(document.activeElement)) ||
      (place !== undefined && isElsewhere(place) && place.matches(":read-write"))
    );
  }
  return {
    hasMovedFocus,
    hasGoneOn() {
      const place = writtenIn();
      return (place !== undefined && !waits(place)) || (hasMovedFocus() && !waits(document.activeElement));
    },
    isWriting: () => presses > begin && lastWriting?.press === presses,
  };
}

/** Once for the whole page, as there is one person at it. */
function listen(): void {
  if (isListening) return;
  isListening = true;
  const note = (writes: boolean, { target }: Event) => {
    presses += 1;
    if (writes && target instanceof Element) lastWriting = { press: presses, place: new WeakRef(target) };
  };
  const options = { capture: true };
  addEventListener("keydown", (event) => note(writes(event), event), options);
  // A field also takes what is pasted, deleted or composed.
  addEventListener("input", (event) => note(true, event), options);
  // The second press of a double click may land on what has come in since.
  addEventListener("mousedown", (event) => event.detail > 1 || note(false, event), options);
}

function writes({ key, ctrlKey, metaKey, target }: KeyboardEvent): boolean {
  if (ctrlKey || metaKey) return false;
  if (key !== " " && key !== "Enter") return key.length === 1;
  // On a control they press it.
  return target === document.body || (target instanceof Element && target.matches(":read-write"));
}

const dialogAround = (place: Element | null) => place?.closest("[role=dialog], [role=alertdialog]") ?? null;
