/*
 * Gives the Korean text for suggested ideas: a short label and a longer prompt for each default,
 * plus loading and error messages.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { ideas as english } from "@/renderer/locales/en/ideas";

/**
 * The prompts are written in the user's voice, as requests to the assistant, and end by asking it
 * to enquire about the missing detail. For gift that is who the present is for. Keep that closing
 * request, or the prompt no longer invites the question.
 */
export const ideas: TranslationOf<typeof english, "ko"> = {
  "ideas.button": "아이디어",
  "ideas.default.answer.label": "함께 생각 정리하기",
  "ideas.default.answer.prompt": "생각을 정리하게 도와주세요. 무엇에 대한 것인지 물어봐 주세요.",
  "ideas.default.gift.label": "선물 찾기",
  "ideas.default.gift.prompt": "선물 찾는 걸 도와주세요. 누구에게 줄 선물인지 물어봐 주세요.",
  "ideas.default.learn.label": "새로운 것 배우기",
  "ideas.default.learn.prompt": "새로운 것을 가르쳐 주세요. 무엇이 궁금한지 물어봐 주세요.",
  "ideas.default.meals.label": "이번 주 저녁 식단 짜기",
  "ideas.default.meals.prompt": "이번 주 저녁 식단을 짜 주세요. 우리가 무엇을 좋아하는지 물어봐 주세요.",
  "ideas.default.trip.label": "여행 계획하기",
  "ideas.default.trip.prompt": "여행 계획을 도와주세요. 언제 어디로 가는지 물어봐 주세요.",
  "ideas.default.write.label": "함께 글쓰기",
  "ideas.default.write.prompt": "글 쓰는 걸 도와주세요. 어디에 쓸 글인지 물어봐 주세요.",
  "ideas.dismiss": "이 채팅에서 아이디어 가리기",
  "ideas.loading": "아이디어 찾는 중…",
  "ideas.refresh": "다른 아이디어",
  "use_case.link.error_title": "이 아이디어를 열지 못했어요.",
  "use_case.link.unavailable":
    "더 이상 사용할 수 없는 아이디어일 수 있어요. 다시 시도하거나 Vesk에게 직접 말로 부탁해 보세요.",
};
