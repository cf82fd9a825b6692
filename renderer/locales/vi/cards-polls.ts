/*
 * Vietnamese text for polls: voting, withdrawing a vote, privacy and closing.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsPolls as english } from "@/renderer/locales/en/cards-polls";

/**
 * created_by is a lower-case fragment meant to follow other text, not to open a line. Both forms
 * of option_votes keep the number, so 0 shows as "0 lượt bình chọn". close_confirm spells out that
 * closing affects everyone.
 */
export const cardsPolls: TranslationOf<typeof english, "vi"> = {
  "chat.poll.actions": "Thao tác với bình chọn",
  "chat.poll.close": "Đóng bình chọn",
  "chat.poll.close_confirm": "Đóng cho mọi người",
  "chat.poll.created_by": "của {name}",
  "chat.poll.failure.closed": "Bình chọn này vừa được đóng.",
  "chat.poll.failure.generic": "Không thực hiện được. Hãy thử lại.",
  "chat.poll.option_votes": { zero: "{count} lượt bình chọn", other: "{count} lượt bình chọn" },
  "chat.poll.privacy.anonymous": "Ẩn danh",
  "chat.poll.privacy.public": "Hiển thị ai đã bình chọn",
  "chat.poll.retract_vote": "Rút lại bình chọn",
  "chat.poll.someone": "Ai đó",
  "chat.poll.view_votes": "Xem lượt bình chọn",
  "chat.poll.vote": "Bình chọn",
  "sharing.copy_public_link": "Sao chép liên kết công khai",
};
