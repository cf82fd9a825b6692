/*
 * Provides Indonesian text for two kinds of consent: sharing accounts or other sources with the
 * assistant, and letting it use a verification code.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsAccess as english } from "@/renderer/locales/en/cards-access";

/**
 * The caution must keep both halves: whoever holds the code may be able to sign in as the user,
 * and it should be shared only if the user asked for this. An unknown sender has a full phrase of
 * its own, so {sender} needs no filler word.
 */
export const cardsAccess: TranslationOf<typeof english, "id"> = {
  "chat.tool.access.accounts_description": "Vesk bisa menggunakannya di obrolan ini.",
  "chat.tool.access.choose_accounts": "Pilih akun",
  "chat.tool.access.share": "Bagikan",
  "chat.tool.access.shared": "{source} dibagikan",
  "chat.tool.access.status.declined": "Kamu menolak ini.",
  "chat.tool.access.status.expired": "Permintaan ini sudah kedaluwarsa.",
  "chat.tool.access.status.waiting": "Vesk belum menerima jawabanmu.",
  "messages.code_review.caution":
    "Siapa pun yang punya kode ini mungkin bisa masuk sebagai kamu. Bagikan hanya jika kamu sendiri yang meminta Vesk melakukan ini.",
  "messages.code_review.failed": "Jawabanmu tidak sampai. Coba lagi.",
  "messages.code_review.label": "Persetujuan kode verifikasi",
  "messages.code_review.question": "Bolehkah Vesk menggunakan kode ini untuk {host}?",
  "messages.code_review.received": "Diterima {time}",
  "messages.code_review.sender": "Dari {sender}",
  "messages.code_review.unknown_sender": "Dari pengirim tak dikenal",
  "messages.code_review.use": "Gunakan kode",
  "thread_settings.access.connections.wallet_title": "Brankas",
};
