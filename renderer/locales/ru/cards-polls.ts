import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsPolls as english } from "@/renderer/locales/en/cards-polls";

export const cardsPolls: TranslationOf<typeof english, "ru"> = {
  "chat.poll.actions": "Действия с опросом",
  "chat.poll.close": "Закрыть опрос",
  "chat.poll.close_confirm": "Закрыть для всех",
  "chat.poll.created_by": "автор: {name}",
  "chat.poll.failure.closed": "Этот опрос только что закрыли.",
  "chat.poll.failure.generic": "Не получилось. Попробуй ещё раз.",
  "chat.poll.option_votes": {
    zero: "Голосов: {count}",
    one: "{count} голос",
    few: "{count} голоса",
    many: "{count} голосов",
    other: "{count} голоса",
  },
  "chat.poll.privacy.anonymous": "Анонимный",
  "chat.poll.privacy.public": "Голоса видны",
  "chat.poll.retract_vote": "Отозвать голос",
  "chat.poll.someone": "Кто-то",
  "chat.poll.view_votes": "Показать голоса",
  "chat.poll.vote": "Голосовать",
  "sharing.copy_public_link": "Копировать общедоступную ссылку",
};
