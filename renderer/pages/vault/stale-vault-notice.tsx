/*
 * Renders a message that loading failed, and beside it a small button that calls `onRetry` by way
 * of the click tracking. It keeps no state, so whoever renders it decides when it comes and goes.
 */
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { ValidationMessage } from "@/renderer/design/foundation/typography/validation-message";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import styles from "./stale-vault-notice.module.css";

/** The service may know more of the items than what shows here. */
export function StaleVaultNotice({ onRetry }: Readonly<{ onRetry(): void }>) {
  const track = useTrackAction();
  return (
    <div className={styles.notice}>
      <ValidationMessage>{rendererCopy["wallet.load_failed"]}</ValidationMessage>
      <Button variant="secondary" size="small" onClick={track("retry", onRetry)}>
        {rendererCopy["common.action.retry"]}
      </Button>
    </div>
  );
}
