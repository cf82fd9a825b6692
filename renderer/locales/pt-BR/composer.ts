/*
 * Supplies the message composer's text for attachments, editing, suggestions and voice dictation.
 * The attachment messages distinguish a file that can't be added from one that is added but still
 * blocks sending.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { composer as english } from "@/renderer/locales/en/composer";

/**
 * The limits are written into the sentences as "quatro", "20 MB" and "2.000.000", not passed as
 * placeholders, so changing a limit means editing this text too. In `suggestion_count`, the
 * singular form leaves out the arrow keys because there is nothing to choose between: 1 says to
 * press Enter, while 3 says to choose with the arrows first. The zero form replaces the number
 * with "Nenhuma sugestão".
 */
export const composer: TranslationOf<typeof english, "pt-BR"> = {
  "chat.attach.file_failed.title": "Não foi possível anexar “{filename}”.",
  "chat.attach.limit.message": "Uma mensagem pode ter até quatro anexos.",
  "chat.attach.limit.title": "Há anexos demais.",
  "chat.attach.photo_failed.title": "Não foi possível anexar a foto.",
  "chat.attach.too_large": "Um arquivo pode ter até 20 MB.",
  "chat.attach.unsupported_image": "Não é possível anexar este tipo de imagem. Tente um JPEG ou PNG.",
  "chat.attach.waits": "Os arquivos vão na sua próxima mensagem.",
  "chat.composer.editing.caption": "Editando mensagem",
  "chat.composer.emoji_shortcuts": "Atalhos de emoji",
  "chat.composer.field": "Mensagem",
  "chat.composer.mentions": "Membros",
  "chat.composer.pasted_text.too_long":
    "O texto colado é longo demais. O limite é de 2.000.000 de caracteres.",
  "chat.composer.placeholder": "Diga algo…",
  "chat.composer.recording": "Gravando",
  "chat.composer.reply_placeholder": "Escreva uma resposta…",
  "chat.composer.send_blocked.failed": "Um anexo não foi carregado. Tente novamente ou remova-o para enviar.",
  "chat.composer.send_blocked.uploading": "Você poderá enviar quando os anexos terminarem de carregar.",
  "chat.composer.suggestion_count": {
    zero: "Nenhuma sugestão",
    one: "{count} sugestão. Pressione Enter para inserir.",
    many: "{count} sugestões. Escolha com as setas e pressione Enter.",
    other: "{count} sugestões. Escolha com as setas e pressione Enter.",
  },
  "chat.composer.transcribing": "Transcrevendo",
  "chat.composer.voice.cancel": "Cancelar ditado",
  "chat.composer.voice.microphone_off.message":
    "Permita o acesso do Vesk ao microfone nos ajustes de privacidade do sistema.",
  "chat.composer.voice.microphone_off.title": "O acesso ao microfone está desativado",
  "chat.composer.voice.start": "Ditar",
  "chat.composer.voice.stop": "Parar ditado",
  "chat.composer.voice.transcribing": "Transcrevendo…",
};
