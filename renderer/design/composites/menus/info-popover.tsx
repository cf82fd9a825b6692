import { Popover } from "@base-ui/react/popover";
import { type ReactElement, type ReactNode, useRef, useState } from "react";
import { ShortcutScope } from "@/renderer/design/foundation/shortcuts/shortcut-scope";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { FOCUS_RINGS, SCROLL_FADE_STYLES } from "@/renderer/design/foundation/styles/style-sets";
import styles from "./popover.module.css";
import { PopoverPopup } from "./popover-popup";

type Props = Readonly<{
  title: ReactNode;
  content: ReactNode;
  /** The trigger. */
  children: ReactElement;
  openOnHover?: boolean;
  open?: boolean;
  onOpenChange?(open: boolean, details: Popover.Root.ChangeEventDetails): void;
}>;

export function InfoPopover({ title, content, children, openOnHover, open, onOpenChange }: Props) {
  const list = useRef<HTMLDivElement>(null);
  const [opened, setOpened] = useState<"by-hover" | "by-press">();
  const change = (next: boolean, details: Popover.Root.ChangeEventDetails) => {
    setOpened(next ? (details.reason === "trigger-hover" ? "by-hover" : "by-press") : undefined);
    onOpenChange?.(next, details);
  };
  // A pointer that passes by must not take the shortcuts from someone who is typing.
  const hasKeyboard = (open ?? opened !== undefined) && opened !== "by-hover";
  return (
    <Popover.Root open={open} onOpenChange={change}>
      <Popover.Trigger render={children} openOnHover={openOnHover} closeDelay={HOVER_CLOSE_DELAY_MS} />
      <PopoverPopup
        className={styles.info}
        // The arrows scroll it. A button there would be pressed with the next space of who only looks, in the middle of a message.
        initialFocus={list}
      >
        <Popover.Title className={styles.infoTitle}>{title}</Popover.Title>
        <div
          ref={list}
          tabIndex={-1}
          className={classNames(SCROLL_FADE_STYLES.vertical, FOCUS_RINGS.inside, styles.infoContent)}
        >
          <ShortcutScope open={hasKeyboard}>{content}</ShortcutScope>
        </div>
      </PopoverPopup>
    </Popover.Root>
  );
}

const HOVER_CLOSE_DELAY_MS = 100;
