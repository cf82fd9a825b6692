/*
 * Builds the inside of a dialog or page: header or hero, scrolling body, and a footer with its
 * buttons. The parts aren't told by props what they stand in; they read it from
 * `DialogFrameContext` and adapt their markup to it. Control runs the other way through the same
 * context, where the footer registers what Mod+Enter clicks and the close button asks the surface
 * to close. They therefore have to be rendered below the surface that provides the context, or its
 * defaults apply and closing does nothing.
 */
import { Dialog as Primitive } from "@base-ui/react/dialog";
import { type ReactNode, use, useRef } from "react";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { ButtonRow } from "@/renderer/design/foundation/buttons/button-row";
import { useLastDefined } from "@/renderer/design/foundation/hooks/use-last-defined";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { FOCUS_RINGS, SCROLL_FADE_STYLES } from "@/renderer/design/foundation/styles/style-sets";
import { DialogFrameContext, useDialogClose, useDialogSubmit } from "./dialog-frame-context";
import styles from "./dialog-parts.module.css";
import { keyboardScrolling } from "./keyboard-scrolling";
import { Reveal } from "./reveal";

type HeaderProps = Readonly<{
  title: ReactNode;
  description?: ReactNode;
  /** A picture before the title. */
  mark?: ReactNode;
  /** A control at the end of the title's row. */
  action?: ReactNode;
  children?: ReactNode;
}>;

export function DialogHeader({ title, description, mark, action, children }: HeaderProps) {
  // Each flag is written as `|| undefined` below, because React leaves an undefined data attribute
  // out but writes `false` as the text "false", which a selector for the attribute's presence
  // would still match.
  const { isDialog, hasBack, isColumn } = use(DialogFrameContext);
  return (
    <div className={styles.header} data-column={isColumn || undefined}>
      <div
        className={styles.heading}
        data-clears-close={isDialog || hasBack || undefined}
        data-clears-back={hasBack || undefined}
      >
        {mark && <div className={styles.mark}>{mark}</div>}
        <div className={styles.words}>
          <div className={styles.titleRow}>
            <DialogTitle>{title}</DialogTitle>
            {action && (
              <div className={styles.action} data-dialog-actions>
                {action}
              </div>
            )}
          </div>
          {description && <DialogDescription>{description}</DialogDescription>}
        </div>
      </div>
      {children && <div className={styles.headerContent}>{children}</div>}
    </div>
  );
}

type HeroProps = Readonly<{ art: ReactNode; title: ReactNode; description?: ReactNode }>;

/** A centred header under a picture. */
export function DialogHero({ art, title, description }: HeroProps) {
  return (
    <div className={styles.hero}>
      {art}
      <DialogTitle>{title}</DialogTitle>
      {description && <DialogDescription>{description}</DialogDescription>}
    </div>
  );
}

/** The part of a surface that scrolls. */
export function DialogBody({ children }: Readonly<{ children?: ReactNode }>) {
  const { isColumn } = use(DialogFrameContext);
  return (
    <div
      ref={keyboardScrolling}
      className={classNames(SCROLL_FADE_STYLES.vertical, FOCUS_RINGS.inside, styles.body)}
    >
      <div className={styles.bodyContent} data-column={isColumn || undefined}>
        {children}
      </div>
    </div>
  );
}

export type DialogFooterProps = Readonly<{
  /** The button that Mod+Enter clicks. */
  primary?: ReactNode;
  /** The buttons share the width. */
  centerPrimary?: boolean;
  leading?: ReactNode;
  /** Opens above the buttons. */
  alert?: ReactNode;
  /** The other buttons. */
  children?: ReactNode;
}>;

/**
 * Mod+Enter works through a real click on the primary button, so it runs that button's own
 * handler, and a disabled button ignores it.
 */
export function DialogFooter({
  primary,
  centerPrimary = false,
  leading,
  alert,
  children,
}: DialogFooterProps) {
  const { isColumn } = use(DialogFrameContext);
  // Sits on a wrapper, since `primary` may be any node and brings no ref of its own.
  // `useDialogSubmit` looks for the first button inside it.
  const primaryRef = useRef<HTMLDivElement>(null);
  // Keeps the text in place while `Reveal` closes, when `alert` itself is already gone. `||
  // undefined` makes null, false and an empty string count as no alert, in step with the
  // `Boolean(alert)` that opens it.
  const lastAlert = useLastDefined(alert || undefined);
  // Without a primary button nothing is registered, so a footer that has just other buttons
  // doesn't claim the shortcut.
  useDialogSubmit(primaryRef, Boolean(primary));
  return (
    <div className={styles.footer} data-column={isColumn || undefined} data-dialog-actions>
      <Reveal open={Boolean(alert)}>
        <div className={styles.alert}>{lastAlert}</div>
      </Reveal>
      <ButtonRow
        fill={centerPrimary}
        leading={leading}
        primary={
          primary && (
            <div ref={primaryRef} className={styles.primary}>
              {primary}
            </div>
          )
        }
      >
        {children}
      </ButtonRow>
    </div>
  );
}

/** Takes the room that header and footer leave, for content that scrolls by itself. */
export function DialogFill({ children }: Readonly<{ children?: ReactNode }>) {
  return <div className={styles.fill}>{children}</div>;
}

type CloseButtonProps = Readonly<{ disabled?: boolean; onClick?(): void; children: ReactNode }>;

/**
 * Closes by asking the surface, which may refuse while work is going on or edits are unsaved.
 * `onClick` has then run although the surface stays.
 */
export function DialogCloseButton({ disabled, onClick, children }: CloseButtonProps) {
  const close = useDialogClose();
  return (
    <Button
      variant="secondary"
      disabled={disabled}
      onClick={() => {
        // Runs before the request to close and isn't waited for, so a promise that it returns
        // doesn't delay the closing.
        onClick?.();
        close();
      }}
    >
      {children}
    </Button>
  );
}

/**
 * The library's title names the dialog that it belongs to and needs that dialog around it.
 * Elsewhere a plain heading does, which a page finds by `titleId`.
 */
function DialogTitle({ children }: Readonly<{ children: ReactNode }>) {
  const { isDialog, titleId } = use(DialogFrameContext);
  const Title = isDialog ? Primitive.Title : "h2";
  return (
    <Title id={titleId} className={styles.title}>
      {children}
    </Title>
  );
}

/**
 * Chosen as for the title: the library ties its description to the dialog, and a page gets an
 * ordinary paragraph.
 */
function DialogDescription({ children }: Readonly<{ children: ReactNode }>) {
  const Description = use(DialogFrameContext).isDialog ? Primitive.Description : "p";
  return <Description className={styles.description}>{children}</Description>;
}
