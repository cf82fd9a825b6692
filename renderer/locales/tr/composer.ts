/*
 * Turkish wording for the message composer: attachments and their limits, pasted text,
 * suggestions, and dictation with its microphone permission.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { composer as english } from "@/renderer/locales/en/composer";

/**
 * The limits of four attachments, 20 MB and 2.000.000 characters are written into the text, not
 * filled in, so a change to the enforced limits needs a change here as well. The dots are the
 * Turkish thousands separator. The suggestion count has three forms that differ in advice as well
 * as number: none gives no keys, one needs just Enter, and several add the arrow keys. Merging the
 * last two would tell the user to choose from a single item.
 */
export const composer: TranslationOf<typeof english, "tr"> = {
  "chat.attach.file_failed.title": "“{filename}” eklenemedi.",
  "chat.attach.limit.message": "Bir mesajda en fazla dört ek olabilir.",
  "chat.attach.limit.title": "Çok fazla ek var.",
  "chat.attach.photo_failed.title": "Fotoğraf eklenemedi.",
  "chat.attach.too_large": "Bir dosya en fazla 20 MB olabilir.",
  "chat.attach.unsupported_image": "Bu tür görüntüler eklenemiyor. JPEG veya PNG dene.",
  "chat.attach.waits": "Dosyalar bir sonraki mesajınla gider.",
  "chat.composer.editing.caption": "Mesaj düzenleniyor",
  "chat.composer.emoji_shortcuts": "Emoji kısayolları",
  "chat.composer.field": "Mesaj",
  "chat.composer.mentions": "Üyeler",
  "chat.composer.pasted_text.too_long": "Yapıştırılan metin çok uzun. Sınır 2.000.000 karakter.",
  "chat.composer.placeholder": "Bir şey söyle…",
  "chat.composer.recording": "Ses kaydediliyor",
  "chat.composer.reply_placeholder": "Bir yanıt yaz…",
  "chat.composer.send_blocked.failed": "Bir ek yüklenmedi. Göndermek için eki tekrar yükle veya kaldır.",
  "chat.composer.send_blocked.uploading": "Ekler yüklenince gönderebilirsin.",
  "chat.composer.suggestion_count": {
    zero: "Öneri yok",
    one: "{count} öneri. Eklemek için Enter tuşuna bas.",
    other: "{count} öneri. Ok tuşlarıyla seç, sonra Enter tuşuna bas.",
  },
  "chat.composer.transcribing": "Yazıya dökülüyor",
  "chat.composer.voice.cancel": "Dikteden vazgeç",
  "chat.composer.voice.failed": "Ses kaydın yazıya dökülemedi.",
  "chat.composer.voice.microphone_off.message":
    "Sisteminin gizlilik ayarlarında Vesk’in mikrofonu kullanmasına izin ver.",
  "chat.composer.voice.microphone_off.title": "Mikrofon erişimi kapalı",
  "chat.composer.voice.start": "Dikte et",
  "chat.composer.voice.stop": "Dikteyi durdur",
  "chat.composer.voice.transcribing": "Yazıya dökülüyor…",
};
