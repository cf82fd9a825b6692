/*
 * Shows the pending code review in the thread it belongs to, and loads the card on demand. The
 * review comes from the device store, so setting it there brings the card up and clearing it takes
 * the card away.
 */
import { PieceOnDemand } from "@/renderer/design/foundation/on-demand/piece-on-demand";
import type { DeviceSources } from "@/renderer/device/device-sources";
import { onDemand } from "@/renderer/platform/on-demand";
import { useStorePart } from "@/renderer/platform/state/use-store";

const codeReviewCard = /* @__PURE__ */ onDemand(() => import("./code-review-card"));

type Props = Readonly<{ sources: DeviceSources; threadId: string }>;

/** The verification code that this thread's assistant waits for, until the person has answered. */
export function CodeReviewSlot({ sources, threadId }: Props) {
  const { answerMessageCode } = sources;
  const review = useStorePart(sources, ({ messages }) => messages?.codeReview);
  // Without a review the left side is undefined, which equals no thread id, so this covers the
  // empty store too.
  if (review?.threadId !== threadId || !answerMessageCode) return null;
  return (
    <PieceOnDemand piece={codeReviewCard}>
      {({ CodeReviewCard }) => <CodeReviewCard review={review} answer={answerMessageCode} />}
    </PieceOnDemand>
  );
}
