import type { RefObject } from "react";
import type { Draft, PastedText, SendDraft } from "@/renderer/chat/model/draft";
import type { PastedLinkPreview } from "@/renderer/chat/model/link-preview";
import type { ReplyTarget } from "@/renderer/chat/model/message";
import type { DraftPartStore } from "@/renderer/chat/outbox/draft-parts";
import type { Person } from "@/renderer/platform/people/person";
import type { Observable } from "@/renderer/platform/state/observable";
import type { DictationActions, DictationState } from "./dictation/dictation";
import type { VoiceSource } from "./dictation/voice-input";
import type { MessageEdit } from "./message-edits";
import type { SetAside } from "./set-aside";
import type { TakenItem, Uploader, UploadItem, UploadNotice } from "./upload-item";

/**
 * One object for the composer's whole life. Its owner doesn't follow `state`, so a key press draws the parts that
 * show the text and nothing else.
 */
export type ComposerModel = Readonly<{
  state: Observable<ComposerState>;
  actions: ComposerActions;
  meta: Readonly<{
    field: RefObject<HTMLTextAreaElement | null>;
    bar: RefObject<HTMLFormElement | null>;
    draftParts: ComposerInputs["draftParts"];
    isPlain: boolean;
  }>;
}>;

export type ComposerKeys = Readonly<{ send: "Enter" | "Mod+Enter"; attach: string | null }>;
/** While the message is on its way, both ids are its client id. */
export type EditableMessage = Readonly<{
  messageId: string;
  clientId?: string;
  text: string;
  /** By the service's clock. After that it takes no change. */
  editableUntil?: Date;
}>;

/** What the owner gives. `draft`, `uploader`, `draftParts`, `isPlain` and `voice` are read once; the rest may change. */
export type ComposerInputs = Readonly<{
  draft: Draft;
  uploader: Uploader;
  /** Keeps what is too large for the draft. Without it, files that aren't uploaded end with the composer. */
  draftParts?: DraftPartStore;
  /** Whoever gets the message sees its text as it was typed, so nothing becomes markdown or a card here. */
  isPlain?: boolean;
  /** Without it, a text may have any length. */
  isTooLong?(draft: Pick<Draft, "text" | "pastedTexts">): boolean;
  onDraftChange(draft: Draft): void;
  onTyping?(text: string): void;
  /** A rejection gives everything back to the composer. */
  onSend(draft: SendDraft): Promise<void>;
  /** With the text that the edit began with. */
  onEdit?(messageId: string, text: string, before: string): Promise<void>;
  /** Gets what has to make way in the field. */
  setAside?: Omit<SetAside, "subscribe" | "first" | "remove">;
  /**
   * Tells of a message's new text that was set aside where the person may not see it: they have gone on since. One that
   * `isOpen` stands in the field again when the composer comes back.
   */
  onEditLeft?(text: string, isOpen?: boolean): void;
  /** `underWay` is what has left the field and isn't accepted yet, oldest first. */
  lastEditable?(underWay: readonly SendDraft[]): EditableMessage | undefined;
  /** Without it, nothing can be dictated. */
  voice?: VoiceSource;
  /** False ends a recording. */
  voiceEnabled?: boolean;
  /** `later`: only once it is clear what became of an earlier send. */
  takesSends: boolean | "later";
  mentionable: readonly Person[];
  keys: ComposerKeys;
}>;

/** `uploading` and `uploadFailed` answer a send that has to wait, and last as long as the wait. */
export type ComposerNotice =
  | UploadNotice
  | Readonly<{ reason: "filesWait" | "pastedTooLong" | "sendFailed" | "voiceFailed" | SendWait }>
  /** With what the person gave up, which they can have back until they go on. */
  | Readonly<{ reason: "editCancelled"; edit: MessageEdit }>;

export type SendWait = "uploading" | "uploadFailed";

export type ComposerState = Readonly<{
  /** While editing, the text of the edit. */
  text: string;
  items: readonly UploadItem[];
  cards: readonly PastedText[];
  /** What has left the field and isn't accepted yet, oldest first. */
  underWay: readonly SendDraft[];
  replyTo?: ReplyTarget;
  /** With the message's text from before the edit. */
  editing?: EditableMessage;
  readiness: "ready" | "notReady" | "tooLong" | SendWait;
  notice?: ComposerNotice;
  pastedPreview?: PastedLinkPreview;
  /** The last send that earned one. `sequence` counts them, from 1. */
  celebration?: Readonly<{ sequence: number; emoji: string }>;
  mentionable: readonly Person[];
  keys: ComposerKeys;
}> &
  DictationState;

type ChosenIdea = Readonly<{
  /** Absent for an idea that the service didn't deal, which a send doesn't name. */
  setId?: string;
  ideaId: string;
  prompt: string;
}>;

export type ComposerActions = Readonly<{
  setText(text: string): void;
  /** While editing, saves the edit; while recording, ends that and sends what was said. */
  send(): void;
  attach(files: readonly File[]): void;
  paste(files: readonly File[], cardText?: string): void;
  /** For a text from outside, such as a dropped one. A long one becomes a card. */
  insert(text: string): void;
  /** Puts it after what is written, to be answered. */
  quote(text: string): void;
  /** Writes the beginning of a request in place of the text. */
  startPrompt(prompt: string): void;
  /** Writes its prompt. The send then names the idea, unless the field was emptied in between. */
  insertIdea(idea: ChosenIdea): void;
  replaceDraft(draft: Draft): void;
  /** Has a message back that has left the field and waits there behind another. False for any other. */
  callOff(clientId: string): boolean;
  /** Puts a send's text, files, cards and reply in front of what was written since. Several texts keep their order. */
  takeBack(draft: Draft & Readonly<{ createdAt?: Date }>): void;
  /** Drops what somebody else has sent of the draft since. */
  forgetSent(sent: Draft): void;
  /** Shows the failure of a send that the owner made around the composer. */
  watchSend(send: Promise<unknown>): void;
  remove(itemId: string): void;
  takeOut(itemId: string): TakenItem | undefined;
  retry(itemId: string): void;
  removeCard(cardId: string): void;
  /** False when the text is too long for a card. */
  editCard(cardId: string, text: string): boolean;
  startReply(target: ReplyTarget): void;
  cancelReply(): void;
  /** For a send around the composer. `restore` puts the reply back, unless the person has chosen another since. */
  takeReply(): Readonly<{ replyTo: ReplyTarget; restore(): void }> | undefined;
  /** For a message that was deleted. */
  forgetReply(messageId: string): void;
  /** These two answer whether an edit started. */
  startEdit(message: EditableMessage): boolean;
  editLast(): boolean;
  cancelEdit(): void;
  /** For a message that was deleted. Its new text is set aside. */
  interruptEdit(): void;
  prepareLink(url: string, html: string): void;
}> &
  DictationActions;
