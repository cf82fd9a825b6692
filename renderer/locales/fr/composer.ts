import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { composer as english } from "@/renderer/locales/en/composer";

export const composer: TranslationOf<typeof english, "fr"> = {
  "chat.attach.file_failed.title": "Impossible de joindre « {filename} ».",
  "chat.attach.limit.message": "Un message peut contenir jusqu’à quatre pièces jointes.",
  "chat.attach.limit.title": "Trop de pièces jointes.",
  "chat.attach.photo_failed.title": "Impossible de joindre la photo.",
  "chat.attach.too_large": "Un fichier peut faire jusqu’à 20 Mo.",
  "chat.attach.unsupported_image": "Ce type d’image ne peut pas être joint. Essaie un JPEG ou un PNG.",
  "chat.attach.waits": "Les fichiers partiront avec ton prochain message.",
  "chat.composer.editing.caption": "Modification du message",
  "chat.composer.emoji_shortcuts": "Raccourcis d’emojis",
  "chat.composer.field": "Message",
  "chat.composer.mentions": "Membres",
  "chat.composer.pasted_text.too_long":
    "Le texte collé est trop long. La limite est de 2 000 000 caractères.",
  "chat.composer.placeholder": "Dis quelque chose…",
  "chat.composer.recording": "Enregistrement audio",
  "chat.composer.reply_placeholder": "Écris une réponse…",
  "chat.composer.send_blocked.failed":
    "Une pièce jointe n’a pas été envoyée. Réessaie, ou retire-la pour envoyer le message.",
  "chat.composer.send_blocked.uploading":
    "Tu pourras envoyer le message quand les pièces jointes seront prêtes.",
  "chat.composer.suggestion_count": {
    zero: "Aucune suggestion",
    one: "{count} suggestion. Appuie sur Entrée pour l’insérer.",
    many: "{count} suggestions. Choisis avec les touches fléchées, puis appuie sur Entrée.",
    other: "{count} suggestions. Choisis avec les touches fléchées, puis appuie sur Entrée.",
  },
  "chat.composer.transcribing": "Transcription",
  "chat.composer.voice.cancel": "Annuler la dictée",
  "chat.composer.voice.microphone_off.message":
    "Autorise Vesk à utiliser le micro dans les réglages de confidentialité du système.",
  "chat.composer.voice.microphone_off.title": "L’accès au micro est désactivé",
  "chat.composer.voice.start": "Dicter",
  "chat.composer.voice.stop": "Arrêter la dictée",
  "chat.composer.voice.transcribing": "Transcription…",
};
