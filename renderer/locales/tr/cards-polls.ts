/*
 * Turkish wording for poll cards: voting, taking a vote back, closing the poll and showing whether
 * votes are visible.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsPolls as english } from "@/renderer/locales/en/cards-polls";

/**
 * The vote count prints its number at zero too, giving "0 oy", and 1 and 5 follow the same
 * pattern. The creator's name comes after a colon, which avoids an ending on it.
 */
export const cardsPolls: TranslationOf<typeof english, "tr"> = {
  "chat.poll.actions": "Anket işlemleri",
  "chat.poll.close": "Anketi kapat",
  "chat.poll.close_confirm": "Herkes için kapat",
  "chat.poll.created_by": "oluşturan: {name}",
  "chat.poll.failure.closed": "Bu anket az önce kapatıldı.",
  "chat.poll.failure.generic": "Olmadı. Tekrar dene.",
  "chat.poll.option_votes": { zero: "{count} oy", one: "{count} oy", other: "{count} oy" },
  "chat.poll.privacy.anonymous": "Anonim",
  "chat.poll.privacy.public": "Oylar görünür",
  "chat.poll.retract_vote": "Oyu geri al",
  "chat.poll.someone": "Biri",
  "chat.poll.view_votes": "Oyları görüntüle",
  "chat.poll.vote": "Oy ver",
  "sharing.copy_public_link": "Herkese açık bağlantıyı kopyala",
};
