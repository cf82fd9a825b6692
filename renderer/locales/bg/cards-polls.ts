/*
 * Holds the Bulgarian text for poll cards: voting, withdrawing a vote, viewing votes and closing
 * the poll.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsPolls as english } from "@/renderer/locales/en/cards-polls";

/**
 * A vote count of 0 or 5 takes the counting form, "0 гласа" and "5 гласа", and 1 gives "1 глас".
 * The ordinary plural "гласове" belongs only where no number precedes it.
 */
export const cardsPolls: TranslationOf<typeof english, "bg"> = {
  "chat.poll.actions": "Действия за анкетата",
  "chat.poll.close": "Приключване на анкетата",
  "chat.poll.close_confirm": "Приключване за всички",
  "chat.poll.created_by": "от {name}",
  "chat.poll.failure.closed": "Тази анкета току-що приключи.",
  "chat.poll.failure.generic": "Не се получи. Опитайте отново.",
  "chat.poll.option_votes": { zero: "{count} гласа", one: "{count} глас", other: "{count} гласа" },
  "chat.poll.privacy.anonymous": "Анонимна",
  "chat.poll.privacy.public": "Гласовете се виждат",
  "chat.poll.retract_vote": "Оттегляне на гласа",
  "chat.poll.someone": "Някой",
  "chat.poll.view_votes": "Преглед на гласовете",
  "chat.poll.vote": "Гласуване",
  "sharing.copy_public_link": "Копиране на публична връзка",
};
