import { ComposerStrip } from "./attachments/composer-strip";
import { ComposerProvider } from "./composer-provider";
import { VoiceControls } from "./dictation/voice-controls";
import { ExpressionsControl } from "./emoji/expressions-control";
import { ComposerField } from "./field/composer-field";
import { MentionList } from "./field/mention-list";
import { AddControl, AttachControl } from "./frame/add-control";
import { EditCaption, ReplyCaption } from "./frame/captions";
import { ComposerFrame } from "./frame/composer-frame";
import { ComposerNoticeLine } from "./frame/composer-notice-line";
import { SendButton } from "./frame/send-button";

/** A screen picks the parts that it needs: `Notice` and `Frame` inside `Provider`, the rest inside `Frame`. */
export const ComposerParts = {
  Provider: ComposerProvider,
  Notice: ComposerNoticeLine,
  Frame: ComposerFrame,
  Mentions: MentionList,
  Editing: EditCaption,
  Reply: ReplyCaption,
  Strip: ComposerStrip,
  Add: AddControl,
  Attach: AttachControl,
  Emoji: ExpressionsControl,
  Field: ComposerField,
  Voice: VoiceControls,
  Send: SendButton,
} as const;
