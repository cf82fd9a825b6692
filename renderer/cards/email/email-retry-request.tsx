import { useState } from "react";
import { StatusPill } from "@/renderer/cards/kit/status-pill";
import { useSingleFlight } from "@/renderer/cards/kit/use-single-flight";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { AlertIcon } from "@/renderer/design/foundation/icons/icons";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

/** `onRetry` asks the assistant for a new draft, and resolves to whether that was sent. */
export function EmailRetryRequest({ onRetry }: Readonly<{ onRetry(): Promise<boolean> }>) {
  const flight = useSingleFlight();
  const [wasRequested, setRequested] = useState(false);

  async function retry(): Promise<void> {
    if (await flight.run("retry", onRetry)) setRequested(true);
  }

  return (
    <>
      <StatusPill tone="failure" icon={<AlertIcon size={12} />}>
        {rendererCopy["chat.email.failed"]}
      </StatusPill>
      {wasRequested ? (
        <StatusPill>{rendererCopy["chat.email.review_requested"]}</StatusPill>
      ) : (
        <Button
          size="small"
          variant="secondary"
          loading={flight.running !== undefined}
          onClick={() => void retry()}
        >
          {rendererCopy["common.action.retry"]}
        </Button>
      )}
    </>
  );
}
