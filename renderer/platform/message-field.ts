/** Where people write their messages. A screen may show several. */
export const MESSAGE_FIELD = "[data-message-field]";

/** The last press by mouse, and the field that had the keys before it. */
let press: Readonly<{ on: Node; field: WeakRef<Element> }> | undefined;

/** Returns the end of it. */
export function watchFieldPresses(): () => void {
  const note = ({ target }: MouseEvent) => {
    const { activeElement } = document;
    const field = activeElement?.matches(MESSAGE_FIELD) ? activeElement : fieldBehind(activeElement);
    press = field && target instanceof Node ? { on: target, field: new WeakRef(field) } : undefined;
  };
  addEventListener("mousedown", note, { capture: true });
  return () => removeEventListener("mousedown", note, { capture: true });
}

/** Whoever presses a button by mouse while they write goes on writing: what it has opened gives the keys back to the field. */
export function fieldBehind(focused: Element | null): Element | undefined {
  return press && focused !== document.body && focused?.contains(press.on) ? press.field.deref() : undefined;
}
