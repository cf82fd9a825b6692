import type { Catalogue } from "@/renderer/locales/catalogue";

/** Pictures, clips, files and links in messages. */
export const media = {
  "attachment.archive.file_count": { zero: "{count} files", one: "{count} file", other: "{count} files" },
  "chat.composer.pasted_text.word_count": {
    zero: "{display_count} words",
    one: "{display_count} word",
    other: "{display_count} words",
  },
  "chat.file.unnamed": "File",
  "chat.gallery.copy_image": "Copy image",
  "chat.gallery.loading": "Loading image",
  "chat.gallery.position": "{index} / {total}",
  "chat.gif.label.titled": "GIF: {title}",
  "chat.gif.label.untitled": "GIF",
  "chat.gif.unavailable": "GIF unavailable",
  "chat.link_card.action.directions": "Directions",
  "chat.link_card.action.listen": "Listen",
  "chat.link_card.action.play": "Play",
  "chat.link_card.action.watch": "Watch",
  "chat.media.label.detail": "{name}, {detail}",
  "chat.media.label.failed": "{name}, failed to load",
  "chat.media.label.more": "{name}, {count} more",
  "chat.media.more": "+{count}",
} as const satisfies Catalogue;
