/*
 * Simplified Chinese text for casting, retracting and viewing poll votes, and for closing a poll.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsPolls as english } from "@/renderer/locales/en/cards-polls";

/**
 * option_votes keeps the number at zero, giving 0 票. close_confirm states that closing affects
 * everyone, which the shorter close label leaves out.
 */
export const cardsPolls: TranslationOf<typeof english, "zh-Hans"> = {
  "chat.poll.actions": "投票操作",
  "chat.poll.close": "结束投票",
  "chat.poll.close_confirm": "为所有人结束投票",
  "chat.poll.created_by": "由 {name} 发起",
  "chat.poll.failure.closed": "这个投票刚刚结束。",
  "chat.poll.failure.generic": "操作未完成。请重试。",
  "chat.poll.option_votes": { zero: "{count} 票", other: "{count} 票" },
  "chat.poll.privacy.anonymous": "匿名",
  "chat.poll.privacy.public": "投票公开可见",
  "chat.poll.retract_vote": "撤回我的投票",
  "chat.poll.someone": "某人",
  "chat.poll.view_votes": "查看投票",
  "chat.poll.vote": "投票",
  "sharing.copy_public_link": "复制公开链接",
};
