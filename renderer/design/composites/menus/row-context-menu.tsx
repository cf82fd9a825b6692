import { Menu } from "@base-ui/react/menu";
import {
  type FocusEvent,
  type KeyboardEvent,
  type MouseEvent,
  type ReactNode,
  useMemo,
  useRef,
  useState,
} from "react";
import { inlineDirectionSign } from "@/renderer/design/foundation/hooks/inline-direction-sign";
import { SPACING } from "@/renderer/design/foundation/tokens/tokens";
import { messageBehind } from "@/renderer/platform/message-field";
import { MenuPopup } from "./menu-popup";

export type MenuOpening = Readonly<{
  /** The time stamp of the event that opened it. */
  id: number;
  row: HTMLElement;
  x: number;
  y: number;
}>;

type Props = Readonly<{ opening: MenuOpening; onClosed(): void; children: ReactNode }>;

/** A button that comes up sooner has only opened the menu, however far the hand has moved. */
const PICKING_HOLD_MS = 500;

/**
 * A row's menu, mounted only while it shows: `ContextMenu` would cost every row a menu's state and a listener on
 * the document. It stays at the point where it opened, wherever its row moves.
 */
export function RowContextMenu({ opening: { id: openedAt, row, x, y }, onClosed, children }: Props) {
  const [open, setOpen] = useState(true);
  const anchor = useMemo(() => ({ getBoundingClientRect: () => new DOMRect(x, y) }), [x, y]);
  // A pick may put the focus into a field, and its menu item then takes it back before the menu closes.
  const focusedByPick = useRef<HTMLElement>(undefined);

  function notePickedFocus({ relatedTarget: next }: FocusEvent) {
    if (next instanceof HTMLElement && !next.closest("[role=menu]")) focusedByPick.current = next;
  }

  function pickOnRelease(event: MouseEvent) {
    const { button, target, timeStamp } = event;
    if (button !== 2 || timeStamp - openedAt < PICKING_HOLD_MS) return;
    // Or it would come a second time, as every event out of a popup does: see `isFromPortal`.
    event.stopPropagation();
    const click = new PointerEvent("click", { bubbles: true, cancelable: true, detail: 1 });
    (target as Element).closest("[role^=menuitem]")?.dispatchEvent(click);
  }

  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: it only hears what comes up from the popup
    <div
      hidden
      // Windows asks for a menu when the Menu key comes up, and by then the focus is in this one.
      onContextMenu={(event) => event.preventDefault()}
      onMouseUp={pickOnRelease}
      // It would lead to where nothing shows it.
      onKeyDown={(event) => event.key === "Tab" && event.preventDefault()}
      onClickCapture={() => {
        focusedByPick.current = undefined;
      }}
      onBlur={notePickedFocus}
    >
      <Menu.Root
        open={open}
        onOpenChange={(next, { reason }) => {
          setOpen(next);
          // Not only after the fade: the pick may move the row, and the list keeps a focus that it has.
          if (reason === "item-press")
            (focusedByPick.current ?? messageBehind(row) ?? row).focus({ preventScroll: true });
        }}
        onOpenChangeComplete={(isOpen) => isOpen || onClosed()}
      >
        <MenuPopup
          open={open}
          motion="fade"
          placement={{ anchor, side: "bottom", align: "start", alignOffset: SPACING.xxxs }}
          finalFocus={() => returnFocusToRow(row)}
        >
          {children}
        </MenuPopup>
      </Menu.Root>
    </div>
  );
}

/** A popup's `finalFocus`. Given the row, Base UI would focus the first control in it instead. */
export function returnFocusToRow(row: HTMLElement | null | undefined): false {
  // This runs during a commit, in which React hears no events.
  queueMicrotask(() => (messageBehind(row ?? null) ?? row)?.focus({ preventScroll: true }));
  return false;
}

/** Takes over a row's `contextmenu` event. */
export function menuOpeningOf(event: MouseEvent<HTMLElement>): MenuOpening {
  const { currentTarget: row, clientX: x, clientY: y, timeStamp: id } = event;
  event.preventDefault();
  // The list always draws the row that had the focus last, so the menu outlasts any new order.
  row.focus({ preventScroll: true });
  return { id, row, x, y };
}

/** Makes a right-click at the row of the Menu key and Shift+F10, which a Mac doesn't, so that the list hears of it too. */
export function askForMenuByKey(event: KeyboardEvent<HTMLElement>): void {
  if (event.key !== "ContextMenu" && !(event.key === "F10" && event.shiftKey)) return;
  event.preventDefault();
  const row = event.currentTarget;
  row.scrollIntoView({ block: "nearest", behavior: "instant" });
  const { left, right, bottom } = row.getBoundingClientRect();
  row.dispatchEvent(
    new PointerEvent("contextmenu", {
      bubbles: true,
      cancelable: true,
      clientX: inlineDirectionSign(row) === 1 ? left + SPACING.xs : right - SPACING.xs,
      clientY: bottom - SPACING.xxs,
    }),
  );
}
