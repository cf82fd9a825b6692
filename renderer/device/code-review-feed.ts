import type { MessageCodeReview } from "@/packages/desktop-contract/messages";
import { createLogger } from "@/packages/log/logger";
import { onAbort } from "@/renderer/platform/async/abort";
import type { MessagesSource } from "@/renderer/platform/host/source-adapters";
import type { SourceSwitches } from "./source-switches";

type Needs = Readonly<{
  codeReview: NonNullable<MessagesSource["codeReview"]>;
  switches: SourceSwitches;
  signal: AbortSignal;
  onChange(): void;
}>;

const log = createLogger("device");

/** The verification code that the host holds back until the person has said whether the assistant gets it. */
export function createCodeReviewFeed({ codeReview, switches, signal, onChange }: Needs) {
  let review: MessageCodeReview | null = null;
  let reads = 0;
  const isOpen = () => switches.isOn("messages") && !signal.aborted;

  return {
    get: () => (isOpen() ? review : null),
    answer: (id: string, approved: boolean): Promise<void> =>
      codeReview.answer(id, approved === true && isOpen()),
    start(): void {
      onAbort(signal, codeReview.observe(read));
      onAbort(signal, () => {
        review = null;
        onChange();
      });
      void read();
    },
  };

  async function read(): Promise<void> {
    const own = ++reads;
    try {
      const found = await codeReview.read();
      if (own !== reads || signal.aborted) return;
      review = found;
      onChange();
    } catch (error) {
      if (!signal.aborted) log.error("Could not read a verification code review", { error });
    }
  }
}
