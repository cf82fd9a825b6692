import type { GalleryRequest } from "./media/gallery-request";
import type { ReportContent } from "./messages/report-content";
import type { ToolCardContext, ToolCardRegistry } from "./tools/tool-card";

/** What a person can do with a send that isn't delivered. Each takes its client id. */
export type SendActions = Readonly<{
  cancel(clientId: string): void;
  retry(clientId: string): void;
  dismiss(clientId: string): void;
  discard(clientId: string): void;
  /** Gives a failed send back to the composer. */
  takeBack?(clientId: string): void;
}>;

/** The screen's callbacks. A row offers a control only when its callback is here. */
export type TranscriptActions = Readonly<{
  sendActions?: SendActions;
  /** No reaction removes the viewer's own. */
  onReact?(messageId: string, reaction: string | undefined): void;
  onMeme?(messageId: string): void;
  onReply?(messageId: string): void;
  onForward?(messageId: string): void;
  onEdit?(messageId: string): void;
  onDelete?(messageId: string): void;
  onReportMessage?(messageId: string, content: ReportContent): void;
  messageLink?(messageId: string): string | undefined;
  onOpenReplies?(rootId: string): void;
  onOpenImage?(request: GalleryRequest): void;
  /** Rejects when there is no chat to open. */
  onOpenReferralChat?(messageId: string): Promise<void>;
  /** Shows an item of the vault by its handle. */
  onOpenWalletItem?(handle: string): void;
  /** Offered by the notice that somebody joined: they too will read what the assistant says of the viewer. */
  onOpenPersonalData?(): void;
  toolCards?: Readonly<{ registry: ToolCardRegistry; context: ToolCardContext }>;
}>;
