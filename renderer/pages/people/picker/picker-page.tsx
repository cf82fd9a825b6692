import { type KeyboardEventHandler, type ReactNode, type RefObject, useLayoutEffect, useRef } from "react";
import { DialogBody, DialogFooter, DialogHeader } from "@/renderer/design/composites/dialogs/dialog-parts";
import { Reveal } from "@/renderer/design/composites/dialogs/reveal";
import { Notice } from "@/renderer/design/composites/fields/notice";
import { useLastDefined } from "@/renderer/design/foundation/hooks/use-last-defined";
import styles from "./people-list.module.css";

type PageProps = Readonly<{
  heading: ReactNode;
  /** A control at the end of the heading's row. */
  action?: ReactNode;
  description?: ReactNode;
  /** The field that searches the body. */
  search?: ReactNode;
  /** Stands below the body and doesn't scroll. */
  dock?: ReactNode;
  /** The button that Mod+Enter clicks. */
  primary?: ReactNode;
  /** The other buttons. */
  actions?: ReactNode;
  /** Shows above the buttons. */
  alert?: ReactNode;
  /** The buttons share the width. */
  centerActions?: boolean;
  children?: ReactNode;
}>;

/** The frame of every page that picks people. */
export function PickerPage({ heading, search, dock, primary, actions, ...page }: PageProps) {
  return (
    <>
      <DialogHeader title={heading} action={page.action} description={page.description}>
        {search}
      </DialogHeader>
      <DialogBody>
        <HeldInPlace />
        {page.children}
      </DialogBody>
      {dock && <div className={styles.dock}>{dock}</div>}
      {(primary || actions) && (
        <DialogFooter primary={primary} alert={page.alert} centerPrimary={page.centerActions}>
          {actions}
        </DialogFooter>
      )}
    </>
  );
}

/** The search field grows with those who are chosen. The rows stay under the pointer that chooses the next. */
function HeldInPlace() {
  const mark = useRef<HTMLDivElement>(null);
  const lastTop = useRef<number>(undefined);
  useLayoutEffect(() => {
    // What scrolls lies around the body's content.
    const scroller = mark.current?.parentElement?.parentElement;
    if (!scroller) return;
    scroller.scrollTop += scroller.offsetTop - (lastTop.current ?? scroller.offsetTop);
    lastTop.current = scroller.offsetTop;
  });
  return <div ref={mark} hidden />;
}

/** The gap between what a dialog's body holds. */
const BODY_GAP_PX = 16;

/** Stands directly in the page's body. */
export function InlineError({ error }: Readonly<{ error: string | undefined }>) {
  const shown = useLastDefined(error);
  return (
    <Reveal open={error !== undefined} gap={BODY_GAP_PX}>
      <Notice>{shown}</Notice>
    </Reveal>
  );
}

type RowsProps = Readonly<{
  rows: RefObject<HTMLDivElement | null>;
  onKeyDown: KeyboardEventHandler;
  children?: ReactNode;
}>;

/** Holds the rows that the arrow keys move through (`usePickerKeys`). */
export function RecipientRows({ rows, onKeyDown, children }: RowsProps) {
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: the keys arrive from the rows
    <div ref={rows} className={styles.rows} onKeyDown={onKeyDown}>
      {children}
    </div>
  );
}
