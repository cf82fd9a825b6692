/*
 * Shows the generic failure message with one retry button. The caller owns the retry and says
 * through a prop when it is running.
 */
import { Button } from "@/renderer/design/foundation/buttons/button";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { FailurePage } from "./failure-page";

export function StartupErrorScreen({ retrying, onRetry }: Readonly<{ retrying: boolean; onRetry(): void }>) {
  return (
    <FailurePage message={rendererCopy["common.error.generic.desc"]}>
      <Button size="large" loading={retrying} onClick={() => onRetry()}>
        {rendererCopy["common.action.retry"]}
      </Button>
    </FailurePage>
  );
}
