export const TOOL_KINDS = [
  "activity",
  "web",
  "read",
  "edit",
  "image",
  "secure",
  "thread",
  "app",
  "browser",
  "question",
  "action",
  "mail",
  "generic",
] as const;
export const TOOL_DISPLAYS = ["card", "history", "hidden"] as const;
export const TOOL_PHASES = [
  "scheduled",
  "running",
  "succeeded",
  "failed",
  "cancelled",
  "interrupted",
  "unavailable",
] as const;
export const GIF_PROVIDERS = ["klipy", "giphy"] as const;

type ToolKind = (typeof TOOL_KINDS)[number];
type ToolDisplay = (typeof TOOL_DISPLAYS)[number];
export type ToolPhase = (typeof TOOL_PHASES)[number];

export type Gif = Readonly<{
  provider: (typeof GIF_PROVIDERS)[number];
  id: string;
  width: number;
  height: number;
  title?: string;
}>;

type TextBlock = Readonly<{ type: "text"; text: string }>;
type PastedTextBlock = Readonly<{
  type: "pastedText";
  text: string;
  preview: string;
  wordCount: number;
}>;
type AttachmentBlock = Readonly<{ type: "attachment"; attachmentId: string }>;
type GifBlock = Gif & Readonly<{ type: "gif" }>;

export type ToolUseBlock = Readonly<{
  type: "toolUse";
  id: string;
  name: string;
  kind: ToolKind;
  label: string;
  loadingLabel: string;
  display: ToolDisplay;
  /** As the service sent it. Any tool may have `background`; an activity has `items` of `phase` and `loading_label`. */
  input: Readonly<Record<string, unknown>>;
}>;

export type ToolDecision = Readonly<{ outcome: string; userId: string; at: Date; purchaseState?: unknown }>;

export type ToolResultBlock = Readonly<{
  type: "toolResult";
  toolUseId: string;
  phase: ToolPhase;
  summary?: string;
  /** As the service sent it; each card reads its own tool's. */
  content?: unknown;
  decision?: ToolDecision;
}>;

export type ReferralChatActionBlock = Readonly<{
  type: "referralChatAction";
  referralId: string;
  displayName: string;
  avatarUrl?: string;
  state: "available" | "created" | "unavailable";
  threadId?: string;
}>;

/** Never drawn. It keeps its place because events and card ids name a block by its index. */
export type UnknownBlock = Readonly<{ type: "unknown" }>;

export type ContentBlock =
  | TextBlock
  | PastedTextBlock
  | AttachmentBlock
  | GifBlock
  | ToolUseBlock
  | ToolResultBlock
  | ReferralChatActionBlock
  | UnknownBlock;
