import { Spinner } from "@/renderer/design/composites/fields/spinner";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import styles from "./transcript-list.module.css";
import type { NewerEdge } from "./use-paging";

type OlderProps = Readonly<{ isLoading: boolean; onRetry: (() => void) | undefined }>;

/** Keeps its height while nothing loads. */
export function OlderEdgeLine({ isLoading, onRetry }: OlderProps) {
  return (
    <div className={styles.edge}>
      {isLoading && <Spinner size={16} />}
      {onRetry && <RetryButton onClick={onRetry} />}
    </div>
  );
}

export function NewerEdgeLine({ newer, onRetry }: Readonly<{ newer: NewerEdge; onRetry(): void }>) {
  return (
    <div className={styles.edge} data-edge="newer">
      {newer.status === "failed" ? <RetryButton onClick={onRetry} /> : <Spinner size={16} />}
    </div>
  );
}

function RetryButton({ onClick }: Readonly<{ onClick(): void }>) {
  return (
    <Button variant="tertiary" size="small" onClick={onClick}>
      {rendererCopy["chat.history.failed"]}
    </Button>
  );
}
