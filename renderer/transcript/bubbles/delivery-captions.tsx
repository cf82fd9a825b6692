import { type MouseEvent, useEffect, useState } from "react";
import { useLastDefined } from "@/renderer/design/foundation/hooks/use-last-defined";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import styles from "./delivery-captions.module.css";
import { LazyReveal } from "./lazy-reveal";

type Props = Readonly<{
  wait?: "sending" | "waiting_for_network";
  isMarked: boolean;
  onRetry?(): void;
  onTakeBack?(): void;
}>;

/** How long a screen reader may take to notice a new live region. */
const NOTICE_MS = 150;

/** Says under a send what it waits for, or that it failed and what can be done. */
export function DeliveryCaptions({ wait, isMarked, onRetry, onTakeBack }: Props) {
  const lastWait = useLastDefined(wait);
  // What a caption offered stays in it while it folds away.
  const offers = useLastDefined(isMarked ? { onRetry, onTakeBack } : undefined);

  // What a live region is born with isn't read out, so that text is put in once more.
  const [isNew, setNew] = useState(wait !== undefined);
  useEffect(() => {
    const timer = setTimeout(() => setNew(false), NOTICE_MS);
    return () => clearTimeout(timer);
  }, []);

  return (
    <div aria-live="polite" className={styles.captions}>
      <LazyReveal together open={wait !== undefined}>
        <div key={String(isNew)} className={styles.waiting}>
          {lastWait && rendererCopy[`chat.message.${lastWait}`]}
        </div>
      </LazyReveal>
      <LazyReveal together open={isMarked}>
        <div className={styles.failed}>
          {rendererCopy["chat.message.failed"]}
          {(offers?.onRetry || offers?.onTakeBack) && ". "}
          {offers?.onRetry && (
            <TextButton label={rendererCopy["chat.message.action.retry"]} run={offers.onRetry} />
          )}
          {offers?.onRetry && offers.onTakeBack && (
            <span aria-hidden="true" className={styles.separator}>
              {" · "}
            </span>
          )}
          {offers?.onTakeBack && (
            <TextButton label={rendererCopy["chat.message.action.take_back"]} run={offers.onTakeBack} />
          )}
        </div>
      </LazyReveal>
    </div>
  );
}

function TextButton({ label, run }: Readonly<{ label: string; run(): void }>) {
  function press({ currentTarget: button }: MouseEvent<HTMLElement>) {
    // The button is about to go, and would drop the focus to the top of the page.
    if (button.matches(":focus"))
      button.parentElement?.closest<HTMLElement>("[tabindex]")?.focus({ preventScroll: true });
    run();
  }
  return (
    <button type="button" className={styles.button} onClick={press}>
      {label}
    </button>
  );
}
