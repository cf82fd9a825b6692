/*
 * Shows a button that pops up the application's menu at its lower left corner and looks pressed
 * until `popUp` settles. Pointer-down decides whether a press merely dismisses the menu, and the
 * click that follows obeys that verdict. Both the verdict and the closing time live in refs, since
 * nothing rendered depends on them.
 */
import { type MouseEvent, useRef, useState } from "react";
import { IconButton } from "@/renderer/design/foundation/buttons/icon-button";
import { MoreIcon } from "@/renderer/design/foundation/icons/icons";
import type { MenuBar } from "@/renderer/platform/host/menu-bar";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

/** The press that closes the system's menu reaches the page only after the menu has gone. */
const JUST_CLOSED_MS = 500;

/** Opens the application's menu, where the system has no menu bar. */
export function ApplicationMenuButton({ popUp }: Readonly<{ popUp: NonNullable<MenuBar["popUp"]> }>) {
  const [isOpen, setOpen] = useState(false);
  // Minus infinity makes the time since closing infinite, so the very first press isn't taken for
  // a dismissal.
  const closedAt = useRef(Number.NEGATIVE_INFINITY);
  const isDismissing = useRef(false);

  async function open({ currentTarget, detail }: MouseEvent) {
    // A click from the keyboard has a `detail` of 0 and no pointer-down before it, so it must not
    // obey the verdict of an older press.
    if (isDismissing.current && detail > 0) return;
    const { left, bottom } = currentTarget.getBoundingClientRect();
    setOpen(true);
    await popUp({ x: left, y: bottom });
    closedAt.current = performance.now();
    setOpen(false);
  }

  return (
    <IconButton
      label={rendererCopy["public_profile.more"]}
      variant={isOpen ? "tint" : "plain"}
      tooltipSide="bottom"
      aria-haspopup="menu"
      aria-expanded={isOpen}
      onPointerDown={() => {
        // Closed at 10,000 ms, a press at 10,120 only dismisses, while one at 10,600 opens the
        // menu again. This has to be settled on pointer-down, because `isOpen` may have changed by
        // the time of the click.
        isDismissing.current = isOpen || performance.now() - closedAt.current < JUST_CLOSED_MS;
      }}
      onClick={open}
    >
      <MoreIcon size={16} />
    </IconButton>
  );
}
