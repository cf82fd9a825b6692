/*
 * Covers the Ukrainian text for polls: voting, withdrawing a vote, visibility of votes and
 * closing.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsPolls as english } from "@/renderer/locales/en/cards-polls";

/**
 * Here the zero form keeps its number, giving "Голосів: 0", while 3 gives "3 голоси" and 14 gives
 * "14 голосів". Closing affects everyone, which is why the confirmation says so.
 */
export const cardsPolls: TranslationOf<typeof english, "uk"> = {
  "chat.poll.actions": "Дії з опитуванням",
  "chat.poll.close": "Закрити опитування",
  "chat.poll.close_confirm": "Закрити для всіх",
  "chat.poll.created_by": "автор: {name}",
  "chat.poll.failure.closed": "Це опитування щойно закрили.",
  "chat.poll.failure.generic": "Не вийшло. Спробуй ще раз.",
  "chat.poll.option_votes": {
    zero: "Голосів: {count}",
    one: "{count} голос",
    few: "{count} голоси",
    many: "{count} голосів",
    other: "{count} голосу",
  },
  "chat.poll.privacy.anonymous": "Анонімне",
  "chat.poll.privacy.public": "Голоси видно всім",
  "chat.poll.retract_vote": "Відкликати голос",
  "chat.poll.someone": "Хтось",
  "chat.poll.view_votes": "Переглянути голоси",
  "chat.poll.vote": "Проголосувати",
  "sharing.copy_public_link": "Копіювати загальнодоступне посилання",
};
