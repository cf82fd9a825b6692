import { Spinner } from "@/renderer/design/composites/fields/spinner";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import styles from "./transcript-list.module.css";
import type { NewerEdge } from "./use-paging";

/** Keeps its height while nothing loads. */
export function OlderEdgeLine({ isLoading }: Readonly<{ isLoading: boolean }>) {
  return <div className={styles.edge}>{isLoading && <Spinner size={16} />}</div>;
}

export function NewerEdgeLine({ newer, onRetry }: Readonly<{ newer: NewerEdge; onRetry(): void }>) {
  return (
    <div className={styles.edge} data-edge="newer">
      {newer.status === "failed" ? (
        <Button variant="tertiary" size="small" onClick={onRetry}>
          {rendererCopy["chat.history.failed"]}
        </Button>
      ) : (
        <Spinner size={16} />
      )}
    </div>
  );
}
