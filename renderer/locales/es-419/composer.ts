/*
 * Supplies the Latin American Spanish texts for writing a message: attachments, pasted text,
 * suggestions, replies, edits and dictation. Failure texts say what went wrong and, where the user
 * can act, what to do next, such as retrying or removing an attachment that did not upload.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { composer as english } from "@/renderer/locales/en/composer";

/**
 * The limits of four attachments, 20 MB and 2,000,000 characters are written into the sentences
 * rather than passed in, so a change to a limit means editing these strings by hand. The
 * suggestion count changes its advice as well as its noun: 1 gives "1 sugerencia" and mentions
 * only Enter, while 4 gives "4 sugerencias" and adds the arrow keys, since there is then something
 * to choose between.
 */
export const composer: TranslationOf<typeof english, "es-419"> = {
  "chat.attach.file_failed.title": "No se pudo adjuntar “{filename}”.",
  "chat.attach.limit.message": "Un mensaje admite hasta cuatro archivos adjuntos.",
  "chat.attach.limit.title": "Demasiados archivos adjuntos.",
  "chat.attach.photo_failed.title": "No se pudo adjuntar la foto.",
  "chat.attach.too_large": "Un archivo puede pesar hasta 20 MB.",
  "chat.attach.unsupported_image": "No se puede adjuntar este tipo de imagen. Prueba con un JPEG o PNG.",
  "chat.attach.waits": "Los archivos irán en tu próximo mensaje.",
  "chat.composer.editing.caption": "Editando mensaje",
  "chat.composer.emoji_shortcuts": "Atajos de emojis",
  "chat.composer.field": "Mensaje",
  "chat.composer.mentions": "Miembros",
  "chat.composer.pasted_text.too_long":
    "El texto pegado es demasiado largo. El límite es de 2,000,000 de caracteres.",
  "chat.composer.placeholder": "Di algo…",
  "chat.composer.recording": "Grabando",
  "chat.composer.reply_placeholder": "Escribe una respuesta…",
  "chat.composer.send_blocked.failed":
    "Un archivo adjunto no se subió. Vuelve a intentarlo o quítalo para enviar el mensaje.",
  "chat.composer.send_blocked.uploading":
    "Podrás enviar el mensaje cuando se hayan subido los archivos adjuntos.",
  "chat.composer.suggestion_count": {
    zero: "Sin sugerencias",
    one: "{count} sugerencia. Presiona Enter para insertarla.",
    many: "{count} sugerencias. Elige con las flechas del teclado y presiona Enter.",
    other: "{count} sugerencias. Elige con las flechas del teclado y presiona Enter.",
  },
  "chat.composer.transcribing": "Transcribiendo",
  "chat.composer.voice.cancel": "Cancelar dictado",
  "chat.composer.voice.microphone_off.message":
    "Permite que Vesk use el micrófono en la configuración de privacidad de tu sistema.",
  "chat.composer.voice.microphone_off.title": "El acceso al micrófono está desactivado",
  "chat.composer.voice.start": "Dictar",
  "chat.composer.voice.stop": "Detener dictado",
  "chat.composer.voice.transcribing": "Transcribiendo…",
};
