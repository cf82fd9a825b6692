/*
 * Shows the beginning of a pasted text as a button and opens the whole of it in a dialog. The
 * dialog's module is imported on demand, so the card holds the open state itself and renders the
 * dialog once the module has arrived.
 */
import { useState } from "react";
import { TextFileIcon } from "@/renderer/design/foundation/icons/icons";
import { useOpenedOnDemand } from "@/renderer/design/foundation/on-demand/use-opened-on-demand";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { FOCUS_RINGS } from "@/renderer/design/foundation/styles/style-sets";
import { onDemand } from "@/renderer/platform/on-demand";
import styles from "./pasted-text.module.css";
import { pastedTextLabel, wordCountLine } from "./pasted-text-labels";

/**
 * Lines beyond these are dropped from the card; the dialog still gets the full text.
 */
const SHOWN_LINES = 5;
/** The text may have millions. */
const READ_CHARACTERS = 1000;

/**
 * Kept at module level, so that all cards share one import.
 */
const pastedTextDialog = onDemand(() => import("./pasted-text-dialog"));

/** A long pasted text in a message: its first lines, and all of it on a press. */
export function PastedTextCard({ text, wordCount }: Readonly<{ text: string; wordCount: number }>) {
  const [open, setOpen] = useState(false);
  // The dialog stays rendered while it is closed and follows the open prop.
  const loaded = useOpenedOnDemand(pastedTextDialog, open, () => setOpen(false));
  // Cut before it is split, so the cost doesn't grow with the text. A single line of 3000
  // characters gives one entry with its first 1000.
  const lines = text.slice(0, READ_CHARACTERS).split(/\r?\n/, SHOWN_LINES);
  return (
    <>
      <button
        {...pastedTextDialog.aheadProps}
        type="button"
        aria-label={pastedTextLabel(wordCount)}
        aria-haspopup="dialog"
        className={classNames(styles.card, FOCUS_RINGS.outside)}
        onClick={() => setOpen(true)}
      >
        <span className={styles.lines}>{lines.join("\n")}</span>
        <span className={styles.count}>
          <TextFileIcon size={11} />
          {wordCountLine(wordCount)}
        </span>
      </button>
      {loaded && <loaded.PastedTextDialog text={text} open={open} onOpenChange={setOpen} />}
    </>
  );
}
