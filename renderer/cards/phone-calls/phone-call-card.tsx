import { useState } from "react";
import { createLogger } from "@/packages/log/logger";
import { CompactToolCard } from "@/renderer/cards/kit/compact-tool-card";
import { ToolCardBody, ToolCardText } from "@/renderer/cards/kit/tool-card-text";
import { useSingleFlight } from "@/renderer/cards/kit/use-single-flight";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { LoadingMark } from "@/renderer/design/foundation/brand/product-marks";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { CallIcon } from "@/renderer/design/foundation/icons/icons";
import { ConfirmDialog } from "@/renderer/design/foundation/overlays/confirm-dialog";
import { isAbortError } from "@/renderer/platform/async/abort";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { useHeldRow } from "@/renderer/transcript/list/use-held-row";
import type { PhoneCallCardProps } from "@/renderer/transcript/notices/phone-call-cards";
import styles from "./phone-call.module.css";
import { isActiveCall, phoneCallStatus, useCallClock, wordsAsked } from "./phone-call-status";

const log = createLogger("phone-calls");

/** A call that the assistant makes, as it goes on. */
export function PhoneCallCard({ call, onOpen, onCancel }: PhoneCallCardProps) {
  const cancelFailed = rendererCopy["chat.phone_call.cancel_failed"];
  const flight = useSingleFlight({ message: cancelFailed, detail: call.title });
  const track = useTrackAction();
  const status = phoneCallStatus(call, useCallClock(call));
  const asked = call.state === "live" && wordsAsked(call);
  const canCancel = onCancel !== undefined && isActiveCall(call);
  const isTalking = canCancel && call.state === "live";
  const [isAsking, setAsking] = useState(false);
  if (isAsking && !isTalking) setAsking(false);
  useHeldRow(isAsking);
  const { text, failure, busy } =
    flight.failure && canCancel ? { text: cancelFailed, failure: true, busy: false } : status;

  function cancel(): void {
    if (!onCancel) return;
    flight.run("cancel", onCancel).catch((error) => {
      if (!isAbortError(error)) log.warning("Could not cancel a phone call", { error });
    });
  }

  return (
    <>
      <CompactToolCard
        title={<bdi>{call.title}</bdi>}
        icon={<CallIcon size={20} />}
        opensWhole={!canCancel}
        onOpen={track("phone_call_open", onOpen)}
        action={
          canCancel && (
            <Button
              variant="secondary"
              size="small"
              loading={flight.running !== undefined}
              onClick={track("phone_call_cancel", () => (isTalking ? setAsking(true) : cancel()))}
            >
              {rendererCopy["common.action.cancel"]}
            </Button>
          )
        }
      >
        <span className={styles.status}>
          {busy && <LoadingMark height={12} />}
          <ToolCardText tone={failure ? "failure" : undefined}>{text}</ToolCardText>
        </span>
        {asked && <ToolCardBody lines={3}>{asked}</ToolCardBody>}
      </CompactToolCard>
      <ConfirmDialog
        open={isAsking}
        onOpenChange={setAsking}
        title={rendererCopy["voice_call.end"]}
        description={<strong dir="auto">{call.title}</strong>}
        confirmLabel={rendererCopy["voice_call.end"]}
        cancelLabel={rendererCopy["common.action.not_now"]}
        onConfirm={track("phone_call_cancel_confirm", cancel)}
      />
    </>
  );
}
