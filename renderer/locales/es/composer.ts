/*
 * Supplies the `es` text for the message composer: attachments, editing, mentions, suggestions and
 * dictation. It includes both short labels and the reasons why a file or a message cannot go
 * through yet.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { composer as english } from "@/renderer/locales/en/composer";

/**
 * The limits of four attachments, 20 MB and 2.000.000 characters are written into the sentences,
 * not filled through slots, so a changed limit needs a changed text here. `send_blocked.uploading`
 * asks the person to wait, while `send_blocked.failed` needs them to retry or remove the
 * attachment. For suggestions, a count of 1 mentions just Enter, and a count of 5 also mentions
 * the arrow keys, as there is then something to choose between.
 */
export const composer: TranslationOf<typeof english, "es"> = {
  "chat.attach.file_failed.title": "No se ha podido adjuntar «{filename}».",
  "chat.attach.limit.message": "En un mensaje caben hasta cuatro adjuntos.",
  "chat.attach.limit.title": "Demasiados adjuntos.",
  "chat.attach.photo_failed.title": "No se ha podido adjuntar la foto.",
  "chat.attach.too_large": "Un archivo puede ocupar hasta 20 MB.",
  "chat.attach.unsupported_image": "Este tipo de imagen no se puede adjuntar. Prueba con JPEG o PNG.",
  "chat.attach.waits": "Los archivos irán en tu próximo mensaje.",
  "chat.composer.editing.caption": "Editando mensaje",
  "chat.composer.emoji_shortcuts": "Atajos de emojis",
  "chat.composer.field": "Mensaje",
  "chat.composer.mentions": "Miembros",
  "chat.composer.pasted_text.too_long":
    "El texto pegado es demasiado largo. El límite es de 2.000.000 de caracteres.",
  "chat.composer.placeholder": "Di algo…",
  "chat.composer.recording": "Grabando",
  "chat.composer.reply_placeholder": "Escribe una respuesta…",
  "chat.composer.send_blocked.failed":
    "Un adjunto no se ha subido. Inténtalo de nuevo o quítalo para enviar.",
  "chat.composer.send_blocked.uploading": "Podrás enviarlo cuando se hayan subido los adjuntos.",
  "chat.composer.suggestion_count": {
    zero: "Ninguna sugerencia",
    one: "{count} sugerencia. Pulsa Intro para insertarla.",
    many: "{count} sugerencias. Elige con las flechas del teclado y pulsa Intro.",
    other: "{count} sugerencias. Elige con las flechas del teclado y pulsa Intro.",
  },
  "chat.composer.transcribing": "Transcribiendo",
  "chat.composer.voice.cancel": "Cancelar dictado",
  "chat.composer.voice.microphone_off.message":
    "Permite que Vesk use el micrófono en los ajustes de privacidad del sistema.",
  "chat.composer.voice.microphone_off.title": "El acceso al micrófono está desactivado",
  "chat.composer.voice.start": "Dictar",
  "chat.composer.voice.stop": "Detener dictado",
  "chat.composer.voice.transcribing": "Transcribiendo…",
};
