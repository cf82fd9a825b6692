import {
  type KeyboardEvent,
  type ReactNode,
  use,
  useEffectEvent,
  useId,
  useLayoutEffect,
  useMemo,
  useRef,
  useState,
  useSyncExternalStore,
} from "react";
import { createPortal } from "react-dom";
import { isOwnEscape } from "@/renderer/design/composites/events/escape-key";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { useHasBeenTrue } from "@/renderer/design/foundation/hooks/use-has-been-true";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import { BackIcon } from "@/renderer/design/foundation/icons/icons";
import { useOwnerWindow } from "@/renderer/design/foundation/overlays/portal-container";
import { ShortcutScope } from "@/renderer/design/foundation/shortcuts/shortcut-scope";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { MESSAGE_FIELD, messageBehind, TEXT_FIELD } from "@/renderer/platform/message-field";
import { isTypingAhead } from "@/renderer/platform/typing-ahead";
import { isPersonWriting } from "@/renderer/platform/watch-person";
import { BarButton } from "./bar-button";
import { DialogErrorBoundary } from "./dialog-error-boundary";
import { DialogFrameContext, useDialogBusyHold } from "./dialog-frame-context";
import { focusElement } from "./focus";
import styles from "./nav-stack.module.css";
import { NavShownContext, NavStackContext } from "./nav-stack-context";
import type { NavPlace, NavStackHost, PushedPage } from "./nav-stack-model";
import { PanelHeaderActions } from "./panel-header-actions";
import { type FrameProps, useDialogFrame } from "./use-dialog-frame";

type Props = FrameProps &
  Readonly<{
    /** A closed page stays mounted. */
    open?: boolean;
    /** The page leaves: close or unmount it. */
    onBack(): void;
    /** Shown in a row bar while the page is on top. */
    title?: ReactNode;
    /** The accessible name, where the title isn't it. */
    label?: string;
    /** Menu items behind the bar's more-actions button. */
    actions?: ReactNode;
    /** The side panel around the stack may be resized while the page is on top. */
    expandable?: boolean;
    dark?: boolean;
    /** The page starts under a row bar instead of below it. */
    underBar?: boolean;
    /** The page takes the focus itself. Without this a control has it that may come first only while others load. */
    focusesPage?: boolean;
    /** The page was there before the person came, who has the focus elsewhere. */
    leavesFocus?: boolean;
    /** The person has asked for the page just now, perhaps once more: each such wish has it take the focus from anywhere. */
    wish?: object;
    children?: ReactNode;
  }>;

/** A page of the nearest stack. It may be declared anywhere below the stack, and shows on top of it. */
export function NavPage(props: Props) {
  const { open = true, onBack, title, label, actions, children } = props;
  const {
    expandable = false,
    dark = false,
    underBar = false,
    focusesPage = false,
    leavesFocus = false,
    isFilledIn = false,
    wish,
  } = props;
  const host = use(NavStackContext);
  if (!host) throw new Error("A NavPage shows only on a NavStack.");
  const key = useId();
  const titleId = useId();
  const track = useTrackAction();

  const leave = useStableCallback(onBack);
  const { request, confirmation, dismissible, frame, popup } = useDialogFrame({
    ...props,
    open,
    onOpenChange: (opens) => opens || leave(),
    colorScheme: dark ? "dark" : undefined,
    hasBack: host.overlay,
    isColumn: host.isColumn,
    holdAround: useDialogBusyHold(),
    holdPage: host.holdPage,
  });
  const pageFrame = useMemo(() => ({ ...frame, isDialog: false, titleId }), [frame, titleId]);

  const back = useStableCallback((afterwards?: () => void) =>
    request(() => {
      leave();
      afterwards?.();
    }),
  );
  const pressBack = useStableCallback(() => track("back", () => back())());
  const name = label ?? (typeof title === "string" ? title : undefined);
  const nameId = name === undefined ? titleId : key;
  const order = useOrder(open);
  const options = { open, order, dark, dismissible, isFilledIn, underBar, expandable, nameId };
  const content = useOwnElement();
  const place = usePlace(host, { key, content, leavesFocus, back, pressBack, ...options });
  const findFocus = () => {
    const first = popup.initialFocus();
    const takesItself = focusesPage || (isInMessage() && !first?.matches(TEXT_FIELD));
    return takesItself ? popup.ref.current : first;
  };
  useInitialFocus(open, place, leavesFocus ? () => null : findFocus, wish);
  // What focuses itself has to be in the document first. From then on it stays, also while the stack isn't drawn.
  if (!useHasBeenTrue(place !== undefined)) return null;

  function onKeyDown(event: KeyboardEvent) {
    if (!isOwnEscape(event)) return;
    event.preventDefault();
    back();
  }

  const section = (
    <section
      ref={popup.ref}
      id={key}
      className={styles.page}
      role={host.overlay ? "dialog" : undefined}
      aria-label={name}
      aria-labelledby={name === undefined ? titleId : undefined}
      tabIndex={-1}
      data-dark={dark || undefined}
      data-focuses-page={focusesPage || undefined}
      onKeyDownCapture={popup.onKeyDownCapture}
      onFocusCapture={popup.onFocusCapture}
      onKeyDown={onKeyDown}
    >
      {/* Content that fails leaves the page its back button. */}
      <DialogErrorBoundary>
        <NavShownContext value={place?.shown === true}>
          <DialogFrameContext value={pageFrame}>
            <ShortcutScope open={open && host.overlay} isDialog>
              {children}
            </ShortcutScope>
          </DialogFrameContext>
        </NavShownContext>
      </DialogErrorBoundary>
      {confirmation}
      {host.overlay && (
        <div className={styles.pageBack} data-dialog-actions>
          <BarButton
            label={rendererCopy["common.action.back"]}
            icon={BackIcon}
            disabled={!dismissible}
            onClick={pressBack}
          />
        </div>
      )}
    </section>
  );

  return (
    <DialogErrorBoundary container={content}>
      {createPortal(section, content)}
      {place?.bar?.title && createPortal(title, place.bar.title)}
      {place?.bar &&
        createPortal(
          // biome-ignore lint/a11y/noStaticElementInteractions: It hears the Escape of the buttons inside it.
          <div className={styles.pageActions} onKeyDown={onKeyDown}>
            <PanelHeaderActions sizing={place.bar.panelSizing}>{actions}</PanelHeaderActions>
          </div>,
          place.bar.actions,
        )}
    </DialogErrorBoundary>
  );
}

let lastOrder = 0;

/** The page opened last lies on top, also in another stack to which they all have moved. */
function useOrder(open: boolean): number {
  const [opening, setOpening] = useState(() => ({ open, order: ++lastOrder }));
  if (open !== opening.open) setOpening({ open, order: open ? ++lastOrder : opening.order });
  return opening.order;
}

/** Without a box of its own. */
function useOwnElement(): HTMLElement {
  const { document } = useOwnerWindow();
  const [element] = useState(() => {
    const created = document.createElement("div");
    created.style.display = "contents";
    return created;
  });
  return element;
}

function usePlace(host: NavStackHost, page: PushedPage): NavPlace | undefined {
  const { key, open, order, dark, dismissible, isFilledIn, underBar, expandable, nameId } = page;
  const latestPage = useEffectEvent(() => page);
  useLayoutEffect(() => host.push(latestPage()), [host]);
  useLayoutEffect(
    () => host.update(key, { open, order, dark, dismissible, isFilledIn, underBar, expandable, nameId }),
    [host, key, open, order, dark, dismissible, isFilledIn, underBar, expandable, nameId],
  );
  return useSyncExternalStore(host.subscribe, () => host.placeOf(key));
}

/** Its script or an answer may have taken so long that the person writes elsewhere by then. */
function isWritingBeside({ parentElement, ownerDocument: { activeElement } }: HTMLElement): boolean {
  if (!activeElement || isTypingAhead(activeElement)) return false;
  return isPersonWriting() && !parentElement?.contains(activeElement);
}

/** Somebody has begun one and opened the page by a press: its next space or Enter would press a button here. */
function isInMessage(): boolean {
  const { activeElement } = document;
  const isThere = activeElement instanceof HTMLTextAreaElement && activeElement.matches(MESSAGE_FIELD);
  return isThere ? activeElement.value !== "" : messageBehind(activeElement) !== undefined;
}

/** Once an opening or a wish, as soon as the page shows: until then its slot is inert. */
function useInitialFocus(
  open: boolean,
  place: NavPlace | undefined,
  find: () => HTMLElement | null,
  wish: object | undefined,
): void {
  const focusedIn = useRef<HTMLElement>(undefined);
  const granted = useRef<object>(undefined);
  const shownIn = place?.shown ? place.slot : undefined;
  const focus = useEffectEvent((slot: HTMLElement, isWished: boolean) => {
    // A field with `autoFocus` has it already.
    if (slot.contains(slot.ownerDocument.activeElement)) return;
    if (isWished || !isWritingBeside(slot)) focusElement(find());
  });
  useLayoutEffect(() => {
    if (!open) focusedIn.current = undefined;
    if (!open || !shownIn) return;
    const isWished = wish !== undefined && granted.current !== wish;
    if (focusedIn.current === shownIn && !isWished) return;
    focusedIn.current = shownIn;
    granted.current = wish;
    focus(shownIn, isWished);
  }, [open, shownIn, wish]);
}
