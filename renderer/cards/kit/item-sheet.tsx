/*
 * Shows one item's content in a Sheet that keeps no state of its own: the caller's `sheet`
 * supplies the open flag, its setter and the notice, and the buttons pass straight through to the
 * Sheet.
 */
import { type ReactNode, useRef } from "react";
import { Sheet, type SheetProps } from "@/renderer/design/composites/dialogs/sheet";
import { Notice } from "@/renderer/design/composites/fields/notice";
import { AnalyticsScreen } from "@/renderer/design/foundation/analytics/analytics-screen";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import styles from "./card-parts.module.css";
import type { DetailSheet } from "./use-detail-sheet";

type Props = Pick<SheetProps, "primary" | "leading" | "actions"> &
  Readonly<{
    /**
     * The item type is `never` because it doesn't matter here: only these three are read.
     */
    sheet: Pick<DetailSheet<never>, "open" | "setOpen" | "notice">;
    title: string;
    /** Its name for analytics. */
    screen: string;
    className?: string;
    children: ReactNode;
  }>;

/** One item of a card in full. The focus starts on its text, which is there to be read before anything is pressed. */
export function ItemSheet({ sheet, title, screen, className, children, ...buttons }: Props) {
  // Handed to the Sheet as its initial focus. That works because the div has tabIndex -1: it takes
  // focus from code, yet isn't a stop for the Tab key.
  const body = useRef<HTMLDivElement>(null);
  return (
    <Sheet
      {...buttons}
      open={sheet.open}
      onOpenChange={sheet.setOpen}
      title={title}
      closeLabel={rendererCopy["common.action.close"]}
      initialFocus={body}
      alert={sheet.notice && <Notice>{sheet.notice}</Notice>}
    >
      <AnalyticsScreen name={screen}>
        <div ref={body} tabIndex={-1} className={classNames(styles.details, className)}>
          {children}
        </div>
      </AnalyticsScreen>
    </Sheet>
  );
}
