import type { Catalogue } from "@/renderer/locales/catalogue";

/** Writing a message. */
export const composer = {
  "chat.attach.file_failed.title": "“{filename}” couldn’t be attached.",
  "chat.attach.limit.message": "A message holds up to four attachments.",
  "chat.attach.limit.title": "Too many attachments.",
  "chat.attach.photo_failed.title": "The photo couldn’t be attached.",
  "chat.attach.too_large": "A file can be up to 20 MB.",
  "chat.attach.unsupported_image": "This kind of image can’t be attached. Try a JPEG or PNG.",
  "chat.attach.waits": "Files go with your next message.",
  "chat.composer.editing.caption": "Editing message",
  "chat.composer.emoji_shortcuts": "Emoji shortcuts",
  // A noun: the field for a message.
  "chat.composer.field": "Message",
  "chat.composer.mentions": "Members",
  "chat.composer.pasted_text.too_long": "The pasted text is too long. The limit is 2,000,000 characters.",
  "chat.composer.placeholder": "Say something…",
  "chat.composer.recording": "Recording",
  "chat.composer.reply_placeholder": "Write a reply…",
  "chat.composer.send_blocked.failed": "An attachment didn’t upload. Try it again or remove it to send.",
  "chat.composer.send_blocked.uploading": "You can send once the attachments have uploaded.",
  "chat.composer.suggestion_count": {
    zero: "No suggestions",
    one: "{count} suggestion. Press Enter to insert it.",
    other: "{count} suggestions. Choose with the arrow keys, then press Enter.",
  },
  "chat.composer.transcribing": "Transcribing",
  "chat.composer.voice.cancel": "Cancel dictation",
  "chat.composer.voice.microphone_off.message":
    "Allow Vesk to use the microphone in your system’s privacy settings.",
  "chat.composer.voice.microphone_off.title": "Microphone access is off",
  "chat.composer.voice.start": "Dictate",
  "chat.composer.voice.stop": "Stop dictation",
  "chat.composer.voice.transcribing": "Transcribing…",
} as const satisfies Catalogue;
