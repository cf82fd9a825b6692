import type { CSSProperties, KeyboardEventHandler, ReactNode } from "react";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { FOCUS_RINGS } from "@/renderer/design/foundation/styles/style-sets";
import styles from "./call-tile-frame.module.css";

type Props = Readonly<{
  label: string;
  onSelect?(): void;
  /** The tile is shown alone. */
  focused?: boolean;
  style?: CSSProperties;
  onKeyDown?: KeyboardEventHandler;
  children: ReactNode;
}>;

/** The box of somebody's face or screen: a button where there is something to select. */
export function CallTileFrame({ label, onSelect, focused, style, onKeyDown, children }: Props) {
  if (!onSelect) {
    return (
      <div data-regroup="fit" className={styles.frame} style={style}>
        {children}
      </div>
    );
  }
  return (
    <button
      type="button"
      data-regroup="fit"
      aria-label={label}
      aria-pressed={focused}
      className={classNames(styles.frame, styles.selectable, FOCUS_RINGS.outside)}
      style={style}
      onClick={() => onSelect()}
      onKeyDown={onKeyDown}
    >
      {children}
    </button>
  );
}
