/*
 * Indonesian text for voting in a poll, viewing its votes and closing it.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsPolls as english } from "@/renderer/locales/en/cards-polls";

/**
 * Indonesian nouns don't change with number, so both vote forms match: 0 gives "0 suara" and 3
 * gives "3 suara". The close confirmation spells out that closing affects everyone.
 */
export const cardsPolls: TranslationOf<typeof english, "id"> = {
  "chat.poll.actions": "Tindakan jajak pendapat",
  "chat.poll.close": "Tutup jajak pendapat",
  "chat.poll.close_confirm": "Tutup untuk semua orang",
  "chat.poll.created_by": "oleh {name}",
  "chat.poll.failure.closed": "Jajak pendapat ini baru saja ditutup.",
  "chat.poll.failure.generic": "Tidak berhasil. Coba lagi.",
  "chat.poll.option_votes": { zero: "{count} suara", other: "{count} suara" },
  "chat.poll.privacy.anonymous": "Anonim",
  "chat.poll.privacy.public": "Suara bisa dilihat",
  "chat.poll.retract_vote": "Tarik suara",
  "chat.poll.someone": "Seseorang",
  "chat.poll.view_votes": "Lihat suara",
  "chat.poll.vote": "Beri suara",
  "sharing.copy_public_link": "Salin tautan publik",
};
