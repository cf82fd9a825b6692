/*
 * Provides the Malay text for voting in a poll, viewing its votes and closing it.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsPolls as english } from "@/renderer/locales/en/cards-polls";

/**
 * "Undi" serves both as the action and as the counted noun, so 5 votes read "5 undi" and zero
 * keeps its number as "0 undi". failure.closed gives no advice to retry, unlike failure.generic,
 * because the poll has ended.
 */
export const cardsPolls: TranslationOf<typeof english, "ms"> = {
  "chat.poll.actions": "Tindakan tinjauan",
  "chat.poll.close": "Tutup tinjauan",
  "chat.poll.close_confirm": "Tutup untuk semua orang",
  "chat.poll.created_by": "oleh {name}",
  "chat.poll.failure.closed": "Tinjauan ini baru sahaja ditutup.",
  "chat.poll.failure.generic": "Tidak berjaya. Sila cuba lagi.",
  "chat.poll.option_votes": { zero: "{count} undi", other: "{count} undi" },
  "chat.poll.privacy.anonymous": "Tanpa nama",
  "chat.poll.privacy.public": "Undi boleh dilihat",
  "chat.poll.retract_vote": "Tarik balik undi",
  "chat.poll.someone": "Seseorang",
  "chat.poll.view_votes": "Lihat undi",
  "chat.poll.vote": "Undi",
  "sharing.copy_public_link": "Salin pautan awam",
};
