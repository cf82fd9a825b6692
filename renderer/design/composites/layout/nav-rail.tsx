/*
 * Draws the entries of a section rail: the way back, the selectable items, and the header,
 * headings and lines that group them. Nothing here keeps state. The caller says which item is
 * current and changes that when an item calls `onSelect`, while the way back takes its enabled
 * state from the dialog around the rail.
 */
import { type ReactNode, type Ref, use } from "react";
import { DialogFrameContext } from "@/renderer/design/composites/dialogs/dialog-frame-context";
import { AnimatedText } from "@/renderer/design/foundation/content/animated-text";
import { BackIcon } from "@/renderer/design/foundation/icons/icons";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { FOCUS_RINGS, SCROLL_FADE_STYLES } from "@/renderer/design/foundation/styles/style-sets";
import { TruncatedText } from "@/renderer/design/foundation/typography/truncated-text";
import { numberFormat } from "@/renderer/platform/localization/formats";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import styles from "./nav-rail.module.css";

/** The list of sections at the start of a full-window screen. A `NavPane` a section stands beside it. */
export function NavRail({ label, children }: Readonly<{ label: string; children: ReactNode }>) {
  // The label tells this landmark from others on the page. The entries have an inner box of their
  // own, which carries the scroll fade.
  return (
    <nav className={styles.rail} aria-label={label}>
      <div className={classNames(SCROLL_FADE_STYLES.vertical, styles.entries)}>{children}</div>
    </nav>
  );
}

export function BackToAppButton({ onClick }: Readonly<{ onClick(): void }>) {
  // In a dialog that can't be dismissed the button stays in place but is disabled, so the layout
  // doesn't change.
  const { dismissible } = use(DialogFrameContext);
  return (
    <button
      type="button"
      className={classNames(styles.entry, styles.back, FOCUS_RINGS.inside)}
      disabled={!dismissible}
      onClick={() => onClick()}
    >
      <BackIcon size={16} />
      <span className={styles.label}>{rendererCopy["window.back_to_app"]}</span>
    </button>
  );
}

type ItemProps = Readonly<{
  current?: boolean;
  icon?: ReactNode;
  /**
   * Zero, the default, shows no count at all.
   */
  count?: number;
  /** Stands at the bottom of the rail. */
  foot?: boolean;
  /** Attached only while current: give all items the same one, as the dialog's initial focus. */
  itemRef?: Ref<HTMLButtonElement>;
  /**
   * Called without the click event, and also when the item is already current.
   */
  onSelect(): void;
  children: ReactNode;
}>;

export function NavItem({ current = false, icon, count = 0, foot, itemRef, onSelect, children }: ItemProps) {
  // The flags become `undefined` rather than false, because React would write
  // `aria-current="false"` and `data-foot="false"` as attributes. The count is compared with zero
  // because `count && …` would print a bare 0.
  return (
    <button
      ref={current ? itemRef : undefined}
      type="button"
      className={classNames(styles.entry, FOCUS_RINGS.inside)}
      aria-current={current || undefined}
      data-foot={foot || undefined}
      onClick={() => onSelect()}
    >
      {icon && <span className={styles.icon}>{icon}</span>}
      <span className={styles.label}>{children}</span>
      {count > 0 && (
        <span className={styles.count}>
          <AnimatedText variant="count">{numberFormat().format(count)}</AnimatedText>
        </span>
      )}
    </button>
  );
}

type HeaderProps = Readonly<{ leading: ReactNode; title: ReactNode; detail?: ReactNode }>;

/** Says whose sections a rail lists. */
export function NavHeader({ leading, title, detail }: HeaderProps) {
  // Title and detail are each cut off on their own, and without a detail its line is left out.
  return (
    <div className={styles.header}>
      {leading}
      <div className={styles.headerWords}>
        <TruncatedText className={styles.headerTitle}>{title}</TruncatedText>
        {detail && <TruncatedText className={styles.headerDetail}>{detail}</TruncatedText>}
      </div>
    </div>
  );
}

export function NavSectionHeading({ children }: Readonly<{ children: ReactNode }>) {
  // A real heading, so that assistive technology can jump between the groups of a long rail.
  return <h3 className={styles.heading}>{children}</h3>;
}

export function NavSeparator() {
  return <hr className={styles.separator} />;
}
