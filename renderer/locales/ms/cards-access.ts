/*
 * Provides the Malay text for two kinds of request: sharing accounts or another source with a
 * chat, and letting the assistant use a verification code.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsAccess as english } from "@/renderer/locales/en/cards-access";

/**
 * The caution says that whoever holds the code may be able to sign in as the person, so its
 * condition, to share it only after asking for this oneself, must survive rewording.
 * unknown_sender stands in when there is no name for {sender}. wallet_title has a thread_settings
 * prefix but belongs to this catalogue's type, not to the one for access.
 */
export const cardsAccess: TranslationOf<typeof english, "ms"> = {
  "chat.tool.access.accounts_description": "Vesk boleh menggunakannya dalam sembang ini.",
  "chat.tool.access.choose_accounts": "Pilih akaun",
  "chat.tool.access.share": "Kongsi",
  "chat.tool.access.shared": "{source} dikongsi",
  "chat.tool.access.status.declined": "Anda menolak permintaan ini.",
  "chat.tool.access.status.expired": "Permintaan ini telah tamat tempoh.",
  "chat.tool.access.status.waiting": "Vesk belum menerima jawapan anda.",
  "messages.code_review.caution":
    "Sesiapa yang memegang kod ini mungkin dapat log masuk sebagai anda. Kongsi kod ini hanya jika anda sendiri meminta Vesk melakukan perkara ini.",
  "messages.code_review.failed": "Jawapan anda tidak sampai. Sila cuba lagi.",
  "messages.code_review.label": "Kelulusan kod pengesahan",
  "messages.code_review.question": "Bolehkah Vesk menggunakan kod ini untuk {host}?",
  "messages.code_review.received": "Diterima {time}",
  "messages.code_review.sender": "Daripada {sender}",
  "messages.code_review.unknown_sender": "Daripada pengirim yang tidak dikenali",
  "messages.code_review.use": "Gunakan kod",
  "thread_settings.access.connections.wallet_title": "Peti simpanan",
};
