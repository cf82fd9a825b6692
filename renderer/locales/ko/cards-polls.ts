/*
 * Supplies the Korean wording for chat polls, from voting to closing, plus the label for copying a
 * public link.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsPolls as english } from "@/renderer/locales/en/cards-polls";

/**
 * The vote count carries its counter directly, so 3 gives "3표", and 0 gives "0표" from either form.
 * Names in braces are placeholders, not text to translate.
 */
export const cardsPolls: TranslationOf<typeof english, "ko"> = {
  "chat.poll.actions": "투표 동작",
  "chat.poll.close": "투표 종료",
  "chat.poll.close_confirm": "모두의 투표 종료",
  "chat.poll.created_by": "만든 사람: {name}",
  "chat.poll.failure.closed": "방금 종료된 투표예요.",
  "chat.poll.failure.generic": "제대로 되지 않았어요. 다시 시도해 주세요.",
  "chat.poll.option_votes": { zero: "{count}표", other: "{count}표" },
  "chat.poll.privacy.anonymous": "익명",
  "chat.poll.privacy.public": "누가 투표했는지 공개됨",
  "chat.poll.retract_vote": "내 투표 취소",
  "chat.poll.someone": "누군가",
  "chat.poll.view_votes": "투표 내역 보기",
  "chat.poll.vote": "투표하기",
  "sharing.copy_public_link": "공개 링크 복사",
};
