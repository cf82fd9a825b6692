/*
 * Gives the Traditional Chinese text for polls: voting, taking a vote back, closing and viewing
 * votes.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsPolls as english } from "@/renderer/locales/en/cards-polls";

/**
 * Vote counts repeat one text for zero and other because Chinese has no plural here: 0 gives 0 票
 * and 5 gives 5 票.
 */
export const cardsPolls: TranslationOf<typeof english, "zh-Hant"> = {
  "chat.poll.actions": "投票動作",
  "chat.poll.close": "結束投票",
  "chat.poll.close_confirm": "為所有人結束投票",
  "chat.poll.created_by": "發起人：{name}",
  "chat.poll.failure.closed": "這個投票剛剛已經結束。",
  "chat.poll.failure.generic": "沒有成功。請再試一次。",
  "chat.poll.option_votes": { zero: "{count} 票", other: "{count} 票" },
  "chat.poll.privacy.anonymous": "匿名投票",
  "chat.poll.privacy.public": "記名投票",
  "chat.poll.retract_vote": "收回投票",
  "chat.poll.someone": "某人",
  "chat.poll.view_votes": "查看投票結果",
  "chat.poll.vote": "投票",
  "sharing.copy_public_link": "複製公開連結",
};
