import { Dialog as Primitive } from "@base-ui/react/dialog";
import { createContext, type KeyboardEvent, type ReactNode, type RefObject, use, useId } from "react";
import { unlessFocusMovedOn } from "@/renderer/design/foundation/overlays/final-focus";
import { useCoversPage } from "@/renderer/design/foundation/overlays/page-covers";
import { usePortalContainer } from "@/renderer/design/foundation/overlays/portal-container";
import { ShortcutScope } from "@/renderer/design/foundation/shortcuts/shortcut-scope";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { SCRIM_STYLE, VISUALLY_HIDDEN_STYLE } from "@/renderer/design/foundation/styles/style-sets";
import type { DialogSize } from "./dialog-placement";
import styles from "./modal-surface.module.css";
import { NavShownContext } from "./nav-stack-context";
import { useKeysStay } from "./use-keys-stay";
import { useReturnToOpener } from "./use-opener";

/** True inside a surface that is fading out. */
export const SurfaceLeavingContext = createContext(false);

type Props = Omit<Primitive.Popup.Props, "ref" | "title" | "className" | "onKeyDown" | "children"> &
  Readonly<{
    ref: RefObject<HTMLDivElement | null>;
    kind: "dialog" | "sheet" | "viewer";
    open: boolean;
    /** A press beside it doesn't close it. */
    isFilledIn?: boolean;
    /** The person asks to leave, by Escape or in another way. */
    onDismiss(isEscape: boolean): void;
    onClosed?(): void;
    /** The accessible name. Without it a header inside gives one. */
    title?: string;
    "data-size"?: DialogSize;
    onKeyDown?(event: KeyboardEvent<HTMLDivElement>): void;
    children: ReactNode;
  }>;

/** What dialogs, sheets and the viewer share: the scrim, the trapped focus and a keyboard of their own. */
export function ModalSurface(props: Props) {
  const { kind, open, isFilledIn = false, onDismiss, onClosed, ...rest } = props;
  const { title, finalFocus, onKeyDown, children, ...popup } = rest;
  const container = usePortalContainer();
  const titleId = useId();
  const returnToOpener = useReturnToOpener(open, popup.ref, () => finalFocus === undefined);
  const fillsWindow = kind === "viewer" || popup["data-size"] === "window";
  const keysStay = useKeysStay();
  useCoversPage(open, () => onDismiss(false), fillsWindow);

  function onOpenChange(opens: boolean, details: Primitive.Root.ChangeEventDetails) {
    const isEscape = details.reason === "escape-key";
    const isMeant = isEscape ? isEscapeFor(popup.ref.current, details.event) : !isSecondClick(details.event);
    if (!isMeant) details.cancel();
    else if (!opens) onDismiss(isEscape);
  }

  return (
    <Primitive.Root
      open={open}
      disablePointerDismissal={isFilledIn}
      onOpenChange={onOpenChange}
      onOpenChangeComplete={(opened) => opened || onClosed?.()}
    >
      <Primitive.Portal container={container} className={styles.layer} data-kind={kind}>
        <Primitive.Backdrop
          forceRender
          className={classNames(SCRIM_STYLE, styles.backdrop)}
          // A press that closes nothing, as the second of a double click, would take the focus out of the surface.
          onMouseDown={(event) => event.preventDefault()}
        />
        <Primitive.Popup
          {...popup}
          // The viewer's own keys turn to the next picture.
          {...(kind !== "viewer" && keysStay)}
          {...(title !== undefined && { "aria-labelledby": titleId })}
          className={styles[kind]}
          finalFocus={unlessFocusMovedOn(popup.ref, finalFocus ?? returnToOpener)}
          onKeyDown={(event) => {
            onKeyDown?.(event);
            if (event.key === "Escape") return;
            // What the surface is declared in must not hear its keys. The primitive would stop the native
            // event for that, and arrows would never reach the shortcuts that are registered inside.
            event.preventBaseUIHandler();
            event.isPropagationStopped = () => true;
          }}
        >
          {title !== undefined && (
            <span id={titleId} className={VISUALLY_HIDDEN_STYLE}>
              {title}
            </span>
          )}
          <SurfaceLeavingContext value={use(SurfaceLeavingContext) || !open}>
            <NavShownContext value={true}>
              <ShortcutScope open={open} isDialog>
                {children}
              </ShortcutScope>
            </NavShownContext>
          </SurfaceLeavingContext>
        </Primitive.Popup>
      </Primitive.Portal>
    </Primitive.Root>
  );
}

/** Of a double click on what opened the surface, which lands outside. */
function isSecondClick(event: Event): boolean {
  return "detail" in event && Number(event.detail) > 1;
}

function isEscapeFor(popup: HTMLElement | null, event: Event): boolean {
  if (!popup || event.defaultPrevented) return false;
  // While nothing has the focus every open surface hears the key, also those that another one covers.
  return event.composedPath().includes(popup) || !popup.closest("[aria-hidden=true]");
}
