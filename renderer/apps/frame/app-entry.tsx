import { type KeyboardEvent, useEffect, useRef } from "react";
import { APP_PRESS_EVENT } from "@/packages/desktop-contract/app-press";
import { focusElement } from "@/renderer/design/composites/dialogs/focus";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { FOCUS_RINGS } from "@/renderer/design/foundation/styles/style-sets";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import styles from "./app-panel-body.module.css";

type Props = Readonly<{ title: string; onEnter(): void }>;

/**
 * The way into an app by keyboard: Tab passes what the host draws over the page. While the app has the keys, this has the
 * page's focus. They come back by themselves when the app goes or fails, and a field would send what was meant for the app.
 */
export function AppEntry({ title, onEnter }: Props) {
  const isPressed = useRef(false);
  const entry = useRef<HTMLButtonElement>(null);

  useEffect(() => {
    const takeFocus = () => void focusElement(entry.current);
    window.addEventListener(APP_PRESS_EVENT, takeFocus);
    return () => window.removeEventListener(APP_PRESS_EVENT, takeFocus);
  }, []);

  function enter() {
    window.dispatchEvent(new Event(APP_PRESS_EVENT));
    onEnter();
  }

  // As the key comes up: a held one would go on in the app, and press what has the focus there.
  function onEnterKey(event: KeyboardEvent) {
    if (event.key !== "Enter") return;
    event.preventDefault();
    if (event.type === "keyup" && isPressed.current) enter();
    isPressed.current = event.type === "keydown";
  }

  return (
    <button
      ref={entry}
      type="button"
      aria-label={title}
      aria-description={rendererCopy["miniapp.keys"]}
      className={classNames(styles.entry, FOCUS_RINGS.inside)}
      onKeyDown={onEnterKey}
      onKeyUp={onEnterKey}
      onBlur={() => {
        isPressed.current = false;
      }}
      onClick={enter}
    />
  );
}
