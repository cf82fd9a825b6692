import { type KeyboardEvent, useRef } from "react";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { FOCUS_RINGS } from "@/renderer/design/foundation/styles/style-sets";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import styles from "./app-panel-body.module.css";

type Props = Readonly<{ title: string; onEnter(): void }>;

/** The way into an app by keyboard: Tab passes what the host draws over the page. */
export function AppEntry({ title, onEnter }: Props) {
  const isPressed = useRef(false);

  // As the key comes up: a held one would go on in the app, and press what has the focus there.
  function onEnterKey(event: KeyboardEvent) {
    if (event.key !== "Enter") return;
    event.preventDefault();
    if (event.type === "keyup" && isPressed.current) onEnter();
    isPressed.current = event.type === "keydown";
  }

  return (
    <button
      type="button"
      aria-label={title}
      aria-description={rendererCopy["miniapp.keys"]}
      className={classNames(styles.entry, FOCUS_RINGS.inside)}
      onKeyDown={onEnterKey}
      onKeyUp={onEnterKey}
      onBlur={() => {
        isPressed.current = false;
      }}
      onClick={onEnter}
    />
  );
}
