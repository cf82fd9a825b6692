/*
 * Builds the rows and groups of a menu on the menu primitive: plain, checkbox and radio rows, and
 * submenus that open a popup of their own. The rows share their classes through `rowClass`, and
 * their icon and label through `RowContent`, so a change to either shows in all of them. No
 * component here keeps state; choices go back to the caller through the handlers.
 */
import { Menu as BaseMenu } from "@base-ui/react/menu";
import type { ReactNode } from "react";
import { CheckIcon, ChevronForwardIcon } from "@/renderer/design/foundation/icons/icons";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { FOCUS_RINGS, POPUP_STYLES } from "@/renderer/design/foundation/styles/style-sets";
import styles from "./menu.module.css";
import { MenuPopup } from "./menu-popup";

/**
 * `className` is taken out and put back as a plain string, because `rowClass` joins it to the
 * row's own classes.
 */
type RowProps<Primitive> = Omit<Primitive, "className"> & Readonly<{ icon?: ReactNode; className?: string }>;

export type MenuItemProps = RowProps<BaseMenu.Item.Props> &
  Readonly<{
    /** Key caps to show, such as "⌘K". */
    shortcut?: string;
    /**
     * Only marks the row for styling; picking it runs the same handler without asking first.
     */
    destructive?: boolean;
  }>;

/**
 * `shortcut` is only shown: nothing here listens for the keys. It is hidden from assistive
 * technology, and kept left to right so that its caps don't swap order in a right-to-left menu.
 */
export function MenuItem({ icon, shortcut, destructive, className, children, ...item }: MenuItemProps) {
  // False becomes `undefined` because React would write `data-destructive="false"`, and a selector
  // for the bare attribute would match that too.
  return (
    <BaseMenu.Item className={rowClass(className)} data-destructive={destructive || undefined} {...item}>
      <RowContent icon={icon}>{children}</RowContent>
      {shortcut && (
        <span className={styles.shortcut} aria-hidden>
          <bdi dir="ltr">{shortcut}</bdi>
        </span>
      )}
    </BaseMenu.Item>
  );
}

/**
 * Whether it is checked, and the handler for changes, come in through `item` and go straight to
 * the primitive.
 */
export function MenuCheckboxItem({
  icon,
  className,
  children,
  ...item
}: RowProps<BaseMenu.CheckboxItem.Props>) {
  return (
    <BaseMenu.CheckboxItem className={rowClass(className)} {...item}>
      <RowContent icon={icon}>{children}</RowContent>
      <span className={styles.end}>
        <span className={styles.check}>
          <BaseMenu.CheckboxItemIndicator className={styles.indicator}>
            <CheckIcon />
          </BaseMenu.CheckboxItemIndicator>
        </span>
      </span>
    </BaseMenu.CheckboxItem>
  );
}

/**
 * Without a label the rows still form a group, only an unnamed one.
 */
export function MenuGroup({ label, children }: Readonly<{ label?: ReactNode; children: ReactNode }>) {
  return (
    <BaseMenu.Group>
      {label && <BaseMenu.GroupLabel className={styles.groupLabel}>{label}</BaseMenu.GroupLabel>}
      {children}
    </BaseMenu.Group>
  );
}

export function MenuSeparator() {
  return <BaseMenu.Separator className={styles.separator} />;
}

type SubmenuProps = Readonly<{ icon?: ReactNode; label: ReactNode; children: ReactNode }>;

export function Submenu({ icon, label, children }: SubmenuProps) {
  // The popup gets no `open`, which is how `MenuPopup` knows a submenu: it then adds no shortcut
  // scope and no focus return of its own.
  return (
    <BaseMenu.SubmenuRoot>
      <BaseMenu.SubmenuTrigger className={rowClass()}>
        <RowContent icon={icon}>{label}</RowContent>
        <span className={styles.chevron}>
          <ChevronForwardIcon size={14} />
        </span>
      </BaseMenu.SubmenuTrigger>
      <MenuPopup placement={{ alignOffset: -POPUP_INSET_PX }}>{children}</MenuPopup>
    </BaseMenu.SubmenuRoot>
  );
}

/** Between a popup's edge and its rows: a submenu starts that much higher, so that the rows line up. */
const POPUP_INSET_PX = 4;

export type MenuRadioOption<Value extends string = string> = Readonly<{
  /**
   * Must be unique among the options: it is the row's React key, and a pick is matched back to its
   * option by it.
   */
  value: Value;
  label: ReactNode;
  icon?: ReactNode;
  /**
   * Drawn inside the label's span, so it belongs to the row's text, while `trailing` stands
   * outside at the row's end.
   */
  description?: ReactNode;
  trailing?: ReactNode;
}>;

type MenuRadioGroupProps<Value extends string> = Readonly<{
  label?: ReactNode;
  options: readonly MenuRadioOption<Value>[];
  value: Value | undefined;
  onValueChange(value: Value): void;
  /**
   * Left out, the menu stays open after a pick, so that the person can see the mark move or try
   * another option.
   */
  closesOnPick?: boolean;
  indicatorPosition?: "start" | "end";
}>;

/**
 * Controlled: a pick only calls `onValueChange`, and the mark moves when the caller passes the new
 * `value`. With `undefined`, no option is marked.
 */
export function MenuRadioGroup<Value extends string>({
  label,
  options,
  value,
  onValueChange,
  closesOnPick = false,
  indicatorPosition = "start",
}: MenuRadioGroupProps<Value>) {
  // The primitive's value arrives untyped. Looking it up gives back the option's own typed value,
  // and one that matches no option is dropped without a call.
  const pick = (picked: unknown) => {
    const option = options.find((each) => each.value === picked);
    if (option) onValueChange(option.value);
  };
  // One element serves all the rows, since each copy takes its state from the radio item around
  // it. It goes before the label or, for "end", after whatever `trailing` holds.
  const check = (
    <span className={styles.check}>
      <BaseMenu.RadioItemIndicator className={styles.indicator}>
        <CheckIcon />
      </BaseMenu.RadioItemIndicator>
    </span>
  );
  return (
    // The primitive takes `undefined` as leave to keep a value of its own.
    <BaseMenu.RadioGroup value={value ?? null} onValueChange={pick}>
      <BaseMenu.GroupLabel className={styles.groupLabel}>{label}</BaseMenu.GroupLabel>
      {options.map((option) => (
        <BaseMenu.RadioItem
          key={option.value}
          className={rowClass()}
          value={option.value}
          closeOnClick={closesOnPick}
        >
          {indicatorPosition === "start" && check}
          <RowContent icon={option.icon}>
            {option.label}
            {option.description && <span className={styles.description}>{option.description}</span>}
          </RowContent>
          {(option.trailing || indicatorPosition === "end") && (
            <span className={styles.end}>
              {option.trailing}
              {indicatorPosition === "end" && check}
            </span>
          )}
        </BaseMenu.RadioItem>
      ))}
    </BaseMenu.RadioGroup>
  );
}

/**
 * Each kind of row goes through here, the submenu's trigger included, so that they look alike and
 * show the focus in the same way.
 */
function rowClass(extra?: string) {
  return classNames(POPUP_STYLES.row, styles.row, FOCUS_RINGS.inside, extra);
}

/**
 * The icon is hidden from assistive technology, so whatever it means must also be said in the
 * label.
 */
function RowContent({ icon, children }: Readonly<{ icon: ReactNode; children: ReactNode }>) {
  return (
    <>
      {icon && (
        <span className={styles.icon} aria-hidden>
          {icon}
        </span>
      )}
      <span className={styles.label}>{children}</span>
    </>
  );
}
