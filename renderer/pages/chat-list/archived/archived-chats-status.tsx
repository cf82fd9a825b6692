/*
 * Fills the pane when no rows are shown, with a spinner, an error that can be retried, or the text
 * for an empty archive. The status alone decides between them, so the caller has to make sure that
 * a settled list really has no archived threads before it renders this.
 */
import { isListSettled, type ThreadListStatus } from "@/renderer/chat/threads/list-reader";
import { Spinner } from "@/renderer/design/composites/fields/spinner";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import styles from "./archived-chats-list.module.css";

type Props = Readonly<{ status: ThreadListStatus; onRetry(): void }>;

/** Stands in place of the rows while there are none to show. */
export function ArchivedChatsStatus({ status, onRetry }: Props) {
  // Wraps the retry press so that it is tracked before it reaches the caller's `onRetry`.
  const track = useTrackAction();
  return (
    <div className={classNames(styles.status, styles.arriving)}>
      {status === "loading" && <Spinner label={rendererCopy["archived.loading"]} />}
      {status === "error" && (
        <>
          <p role="alert">{rendererCopy["threads.home.error.title"]}</p>
          <Button variant="secondary" onClick={track("retry", onRetry)}>
            {rendererCopy["common.action.retry"]}
          </Button>
        </>
      )}
      {isListSettled({ status }) && (
        <div>
          <h3>{rendererCopy["archived.empty.title"]}</h3>
          <p>{rendererCopy["archived.empty.body"]}</p>
        </div>
      )}
    </div>
  );
}
