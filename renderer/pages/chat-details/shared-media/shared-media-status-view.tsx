/*
 * Shows a spinner while something is read, a notice with a retry button after a failure, and
 * nothing without a status. The first load and a continuation look alike and differ only in their
 * words. The surrounding element is there in each case, so the focus has somewhere to go when the
 * button disappears.
 */
import { useRef } from "react";
import { Notice } from "@/renderer/design/composites/fields/notice";
import { Spinner } from "@/renderer/design/composites/fields/spinner";
import { FadeSwap } from "@/renderer/design/foundation/content/fade-swap";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import styles from "./shared-media.module.css";
import type { SharedMediaStatus } from "./shared-media-view";

type Props = Readonly<{ status: SharedMediaStatus | undefined; retry(): void }>;

/** What stands after the rows, or in their place. */
export function SharedMediaStatusView({ status, retry }: Props) {
  // Its tabIndex of -1 lets code focus it and keeps it out of the Tab order.
  const place = useRef<HTMLDivElement>(null);
  function tryAgain() {
    // The button goes at once.
    place.current?.focus();
    // Comes after the focus has moved, since the retry may take the button away.
    retry();
  }
  return (
    <div ref={place} tabIndex={-1} className={styles.status}>
      {status && (
        <FadeSwap id={status}>
          {(status === "loading" || status === "loadingMore") && (
            <Spinner label={rendererCopy[LABELS[status]]} />
          )}
          {(status === "failed" || status === "moreFailed") && (
            <Notice action={{ label: rendererCopy["common.action.retry"], onClick: tryAgain }}>
              {rendererCopy[LABELS[status]]}
            </Notice>
          )}
        </FadeSwap>
      )}
    </div>
  );
}

/**
 * Checked against the status type, so a new status without words fails to compile. The exact keys
 * are kept because they index the copy.
 */
const LABELS = {
  loading: "thread_settings.shared_media.loading",
  loadingMore: "thread_settings.shared_media.loading_more",
  failed: "thread_settings.shared_media.load_failed",
  moreFailed: "thread_settings.shared_media.load_more_failed",
} as const satisfies Record<SharedMediaStatus, string>;
