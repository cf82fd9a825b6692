import { Menu as BaseMenu } from "@base-ui/react/menu";
import { type KeyboardEvent, useLayoutEffect, useRef } from "react";
import { inlineDirectionSign } from "@/renderer/design/foundation/hooks/inline-direction-sign";
import { ComposeIcon } from "@/renderer/design/foundation/icons/icons";
import { motionTimingOf } from "@/renderer/design/foundation/motion/motion-timing-of";
import { Tooltip } from "@/renderer/design/foundation/overlays/tooltip";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { FOCUS_RINGS } from "@/renderer/design/foundation/styles/style-sets";
import styles from "./menu.module.css";

type Props = Readonly<{
  label: string;
  /** A cell shows its `value`, an emoji for one, and is named by its `label`. */
  options: readonly Readonly<{ value: string; label: string }>[];
  value: string | undefined;
  /** Picking the chosen option again clears the choice. */
  onValueChange(value: string | undefined): void;
  more?: Readonly<{ label: string; onClick(): void }>;
}>;

/** A row of glyphs in a menu, of which one can be chosen. */
export function MenuOptionPicker({ label, options, value, onValueChange, more }: Props) {
  const rowRef = useRef<HTMLDivElement>(null);

  useLayoutEffect(() => {
    const row = rowRef.current;
    const view = row?.ownerDocument.defaultView;
    if (!row || !view) return;
    // Only in the next frame does the popup stand where it will, and know its origin.
    const frame = view.requestAnimationFrame(() => staggerOptionsIn(row));
    return () => view.cancelAnimationFrame(frame);
  }, []);

  return (
    <BaseMenu.Group ref={rowRef} className={styles.options} aria-label={label} onKeyDown={moveInOptionRow}>
      {options.map((option) => (
        <BaseMenu.CheckboxItem
          key={option.value}
          className={classNames(styles.option, FOCUS_RINGS.inside)}
          aria-label={option.label}
          label={option.label}
          checked={option.value === value}
          onCheckedChange={(checked) => onValueChange(checked ? option.value : undefined)}
          closeOnClick
        >
          {option.value}
        </BaseMenu.CheckboxItem>
      ))}
      {more && (
        <Tooltip label={more.label}>
          <BaseMenu.Item
            className={classNames(styles.option, styles.more, FOCUS_RINGS.inside)}
            aria-label={more.label}
            onClick={() => more.onClick()}
          >
            <ComposeIcon size={20} />
          </BaseMenu.Item>
        </Tooltip>
      )}
    </BaseMenu.Group>
  );
}

const OPTION_ENTRY_FROM = "scale(0.25) translateY(10px)";
const OPTION_ENTRY_BASE_DELAY_MS = 10;
const OPTION_ENTRY_SPREAD_MS = 180;

/** The cells arrive in a wave that starts where the menu grows from. */
function staggerOptionsIn(row: HTMLElement) {
  const menu = row.closest<HTMLElement>('[role="menu"]');
  const timing = motionTimingOf(row);
  if (!menu || menu.hasAttribute("data-instant") || timing.duration === 0) return;

  const box = menu.getBoundingClientRect();
  const scale = menu.offsetWidth ? box.width / menu.offsetWidth : 1;
  const originX = box.left + Number.parseFloat(getComputedStyle(menu).transformOrigin) * scale;
  const rowWidth = row.getBoundingClientRect().width || 1;
  for (const cell of row.children) {
    const { left, width } = cell.getBoundingClientRect();
    const distance = Math.abs(left + width / 2 - originX) / rowWidth;
    cell.animate(
      { transform: [OPTION_ENTRY_FROM, "none"] },
      { ...timing, delay: OPTION_ENTRY_BASE_DELAY_MS + OPTION_ENTRY_SPREAD_MS * distance, fill: "backwards" },
    );
  }
}

/** Left and right walk round the row; up and down leave it in one step. */
function moveInOptionRow(event: KeyboardEvent<HTMLElement>) {
  const row = event.currentTarget;
  let target: HTMLElement | undefined;
  if (event.key === "ArrowLeft" || event.key === "ArrowRight") {
    const others = itemsAfterFocus(row);
    target = (event.key === "ArrowRight") === inlineDirectionSign(row) > 0 ? others[0] : others.at(-1);
  } else if (event.key === "ArrowUp" || event.key === "ArrowDown") {
    const others = itemsAfterFocus(row.closest('[role="menu"]') ?? row).filter((item) => !row.contains(item));
    target = event.key === "ArrowDown" ? others[0] : others.at(-1);
  }
  if (!target) return;
  event.preventDefault();
  event.stopPropagation();
  target.focus();
}

/** The other items, in the order in which one meets them going forward and round. */
function itemsAfterFocus(container: Element): HTMLElement[] {
  const items = [...container.querySelectorAll<HTMLElement>('[role^="menuitem"]')];
  const focused = items.findIndex((item) => item.isSameNode(container.ownerDocument.activeElement));
  return [...items.slice(focused + 1), ...items.slice(0, Math.max(focused, 0))];
}
