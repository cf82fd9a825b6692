import type { AppViewBox, AppViewState } from "@/packages/desktop-contract/apps";
import type { EmailReview, EmailReviewAnswer } from "@/renderer/platform/host/app-views";

export type AppFrameState = AppViewState["state"];

/** An app that runs in views of the host, one after the other if need be. */
export type AppFrame = Readonly<{
  /** "failed" only once it has given up for good. */
  getState(): AppFrameState;
  /** A widget's latest picture. */
  getImage(): string | undefined;
  getEmailReview(): EmailReview | undefined;
  answerEmailReview(requestId: string, answer: EmailReviewAnswer): void;
  subscribe(listener: () => void): () => void;
  /** No box hides it. One that isn't shown waits out of sight. */
  place(box: AppViewBox | undefined, shown: boolean): void;
  /** A still picture, as long as it is ready and shown. */
  capture?(): Promise<Blob | undefined>;
}>;
