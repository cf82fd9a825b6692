/*
 * Shows a failure message with a button to try again. It keeps no state, so the caller has to
 * replace it once the new try has begun.
 */
import { Button } from "@/renderer/design/foundation/buttons/button";
import { ValidationMessage } from "@/renderer/design/foundation/typography/validation-message";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import styles from "./load-failure.module.css";

/** In place of what didn't load. */
export function LoadFailure({ message, onRetry }: Readonly<{ message: string; onRetry(): void }>) {
  return (
    <div className={styles.failure}>
      <ValidationMessage>{message}</ValidationMessage>
      <Button variant="secondary" onClick={onRetry}>
        {rendererCopy["common.action.retry"]}
      </Button>
    </div>
  );
}
