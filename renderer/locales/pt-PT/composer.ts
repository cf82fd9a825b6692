/*
 * European Portuguese text for the message composer: attachments, pasted text, replies, editing,
 * suggestions and dictation. Where something stops the user, the wording gives the limit or the
 * next step, such as waiting for an upload, retrying it or removing the attachment.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { composer as english } from "@/renderer/locales/en/composer";

/**
 * The limits of four attachments, 20 MB and 2 000 000 characters are written into the sentences
 * instead of being placeholders, so a changed limit needs a matching edit here. suggestion_count
 * also carries keyboard help: 1 says Enter inserts it, 5 says to choose with the arrows first, and
 * the zero form has no instruction because there is nothing to pick. send_blocked.uploading asks
 * for patience, while send_blocked.failed asks for action.
 */
export const composer: TranslationOf<typeof english, "pt-PT"> = {
  "chat.attach.file_failed.title": "Não foi possível anexar «{filename}».",
  "chat.attach.limit.message": "Uma mensagem pode ter até quatro anexos.",
  "chat.attach.limit.title": "Demasiados anexos.",
  "chat.attach.photo_failed.title": "Não foi possível anexar a fotografia.",
  "chat.attach.too_large": "Um ficheiro pode ter até 20 MB.",
  "chat.attach.unsupported_image": "Não é possível anexar este tipo de imagem. Experimenta JPEG ou PNG.",
  "chat.attach.waits": "Os ficheiros vão na tua próxima mensagem.",
  "chat.composer.editing.caption": "A editar mensagem",
  "chat.composer.emoji_shortcuts": "Atalhos de emojis",
  "chat.composer.field": "Mensagem",
  "chat.composer.mentions": "Membros",
  "chat.composer.pasted_text.too_long":
    "O texto colado é demasiado longo. O limite é de 2 000 000 de caracteres.",
  "chat.composer.placeholder": "Diz algo…",
  "chat.composer.recording": "A gravar",
  "chat.composer.reply_placeholder": "Escreve uma resposta…",
  "chat.composer.send_blocked.failed":
    "Um anexo não foi carregado. Tenta carregá-lo novamente ou remove-o para enviar.",
  "chat.composer.send_blocked.uploading": "Podes enviar assim que os anexos estiverem carregados.",
  "chat.composer.suggestion_count": {
    zero: "Nenhuma sugestão",
    one: "{count} sugestão. Prime Enter para a inserir.",
    many: "{count} sugestões. Escolhe com as teclas de setas e prime Enter.",
    other: "{count} sugestões. Escolhe com as teclas de setas e prime Enter.",
  },
  "chat.composer.transcribing": "A transcrever",
  "chat.composer.voice.cancel": "Cancelar ditado",
  "chat.composer.voice.microphone_off.message":
    "Permite que o Vesk use o microfone nas definições de privacidade do sistema.",
  "chat.composer.voice.microphone_off.title": "O acesso ao microfone está desativado",
  "chat.composer.voice.start": "Ditar",
  "chat.composer.voice.stop": "Parar ditado",
  "chat.composer.voice.transcribing": "A transcrever…",
};
