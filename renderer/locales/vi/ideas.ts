/*
 * Vietnamese text for conversation ideas: a set of default suggestions, the controls around them,
 * and the error shown when a linked idea cannot be opened.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { ideas as english } from "@/renderer/locales/en/ideas";

/**
 * A default idea is a pair: label is the short name and prompt the full request, worded as the
 * user speaking to Vesk with "mình". The prompts close by telling Vesk to ask for the missing
 * detail, such as who a gift is for, since the label leaves it open. Without that sentence the
 * request would be too vague to act on.
 */
export const ideas: TranslationOf<typeof english, "vi"> = {
  "ideas.button": "Ý tưởng",
  "ideas.default.answer.label": "Suy nghĩ kỹ một chuyện",
  "ideas.default.answer.prompt": "Giúp mình suy nghĩ kỹ một chuyện. Hỏi mình xem đó là chuyện gì nhé.",
  "ideas.default.gift.label": "Tìm quà tặng",
  "ideas.default.gift.prompt": "Giúp mình tìm một món quà. Hỏi mình xem quà dành cho ai nhé.",
  "ideas.default.learn.label": "Học điều mới",
  "ideas.default.learn.prompt": "Dạy mình một điều mới. Hỏi mình xem mình tò mò về điều gì nhé.",
  "ideas.default.meals.label": "Lên thực đơn bữa tối tuần này",
  "ideas.default.meals.prompt": "Lên thực đơn bữa tối cho tuần này. Hỏi mình xem nhà mình thích ăn gì nhé.",
  "ideas.default.trip.label": "Lên kế hoạch cho chuyến đi",
  "ideas.default.trip.prompt":
    "Giúp mình lên kế hoạch cho một chuyến đi. Hỏi mình xem đi đâu và khi nào nhé.",
  "ideas.default.write.label": "Cùng viết gì đó",
  "ideas.default.write.prompt": "Giúp mình viết gì đó. Hỏi mình xem viết để làm gì nhé.",
  "ideas.dismiss": "Ẩn ý tưởng trong cuộc trò chuyện này",
  "ideas.loading": "Đang tìm ý tưởng…",
  "ideas.refresh": "Thêm ý tưởng",
  "use_case.link.error_title": "Không thể mở ý tưởng đó.",
  "use_case.link.unavailable":
    "Có thể ý tưởng này không còn nữa. Hãy thử lại hoặc hỏi Vesk theo cách của bạn.",
};
