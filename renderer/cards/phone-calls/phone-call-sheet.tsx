import { useLayoutEffect, useRef } from "react";
import type { PhoneCallRecord } from "@/renderer/chat/model/call-records";
import { Dialog } from "@/renderer/design/composites/dialogs/dialog";
import { DialogBody, DialogFill, DialogHeader } from "@/renderer/design/composites/dialogs/dialog-parts";
import { AnalyticsScreen } from "@/renderer/design/foundation/analytics/analytics-screen";
import { prefersReducedMotion } from "@/renderer/design/foundation/motion/reduced-motion";
import { type PhoneCallAnswer, PhoneCallReplyForm } from "./phone-call-reply-form";
import { phoneCallStatus, useCallClock } from "./phone-call-status";
import { PhoneCallTranscript } from "./phone-call-transcript";

type Props = Readonly<{
  call: PhoneCallRecord;
  open: boolean;
  onOpenChange(open: boolean): void;
  onAnswer?: PhoneCallAnswer;
}>;

/** What is said on the call, and the answer that it may be waiting for. */
export function PhoneCallSheet({ call, open, onOpenChange, onAnswer }: Props) {
  const isAsked = call.question !== undefined && onAnswer !== undefined;
  return (
    <Dialog open={open} onOpenChange={onOpenChange} size="compact" title={call.title}>
      <AnalyticsScreen name="PhoneCall">
        <DialogFill>
          <PhoneCallHeader call={call} />
          <DialogBody>
            <PhoneCallTranscript call={call} />
            <PhoneCallReplyForm call={call} isAsked={isAsked} onAnswer={onAnswer} />
            <EndAnchor call={call} hasForm={isAsked} />
          </DialogBody>
        </DialogFill>
      </AnalyticsScreen>
    </Dialog>
  );
}

function PhoneCallHeader({ call }: Readonly<{ call: PhoneCallRecord }>) {
  const { text } = phoneCallStatus(call, useCallClock(call));
  return <DialogHeader title={<bdi>{call.title}</bdi>} description={text} />;
}

/** Keeps the latest words in view. */
function EndAnchor({ call: { lines }, hasForm }: Readonly<{ call: PhoneCallRecord; hasForm: boolean }>) {
  const anchor = useRef<HTMLDivElement>(null);
  const wasShown = useRef(false);
  const { id, text } = lines.at(-1) ?? {};
  // biome-ignore lint/correctness/useExhaustiveDependencies: It follows whatever the end of the transcript shows.
  useLayoutEffect(() => {
    const isSmooth = wasShown.current && !prefersReducedMotion();
    anchor.current?.scrollIntoView({ block: "end", behavior: isSmooth ? "smooth" : "instant" });
    wasShown.current = true;
  }, [id, text, hasForm]);
  return <div ref={anchor} />;
}
