import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsPolls as english } from "@/renderer/locales/en/cards-polls";

export const cardsPolls: TranslationOf<typeof english, "ja"> = {
  "chat.poll.actions": "アンケートの操作",
  "chat.poll.close": "アンケートを締め切る",
  "chat.poll.close_confirm": "全員に対して締め切る",
  "chat.poll.created_by": "作成: {name}",
  "chat.poll.failure.closed": "このアンケートは締め切られたところです。",
  "chat.poll.failure.generic": "うまくいきませんでした。もう一度お試しください。",
  "chat.poll.option_votes": { zero: "{count}票", other: "{count}票" },
  "chat.poll.privacy.anonymous": "匿名",
  "chat.poll.privacy.public": "投票が公開されます",
  "chat.poll.retract_vote": "投票を取り消す",
  "chat.poll.someone": "誰か",
  "chat.poll.view_votes": "投票を見る",
  "chat.poll.vote": "投票",
  "sharing.copy_public_link": "公開リンクをコピー",
};
