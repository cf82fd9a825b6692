/*
 * Thai text for suggested ideas, the built-in ones among them, and for links to an idea that
 * cannot be opened.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { ideas as english } from "@/renderer/locales/en/ideas";

/**
 * Each default idea pairs a short label with a longer prompt written in the user's voice. Every
 * such prompt asks Vesk to put a question first, because the prompt leaves the details open: the
 * gift one does not say who the gift is for. Dropping that clause would leave Vesk to guess.
 */
export const ideas: TranslationOf<typeof english, "th"> = {
  "ideas.button": "ไอเดีย",
  "ideas.default.answer.label": "คิดให้รอบด้าน",
  "ideas.default.answer.prompt": "ช่วยคิดเรื่องหนึ่งให้รอบด้านหน่อย ถามก่อนว่าเรื่องอะไร",
  "ideas.default.gift.label": "หาของขวัญ",
  "ideas.default.gift.prompt": "ช่วยหาของขวัญหน่อย ถามก่อนว่าจะให้ใคร",
  "ideas.default.learn.label": "เรียนรู้สิ่งใหม่",
  "ideas.default.learn.prompt": "สอนอะไรใหม่ๆ ให้หน่อย ถามก่อนว่าฉันอยากรู้เรื่องอะไร",
  "ideas.default.meals.label": "วางแผนมื้อเย็นสัปดาห์นี้",
  "ideas.default.meals.prompt": "วางแผนมื้อเย็นของสัปดาห์นี้ให้หน่อย ถามก่อนว่าเราชอบกินอะไร",
  "ideas.default.trip.label": "วางแผนเที่ยว",
  "ideas.default.trip.prompt": "ช่วยวางแผนเที่ยวหน่อย ถามก่อนว่าที่ไหนและเมื่อไหร่",
  "ideas.default.write.label": "เขียนอะไรด้วยกัน",
  "ideas.default.write.prompt": "ช่วยเขียนอะไรให้หน่อย ถามก่อนว่าจะเอาไปใช้ทำอะไร",
  "ideas.dismiss": "ซ่อนไอเดียในแชทนี้",
  "ideas.loading": "กำลังหาไอเดีย…",
  "ideas.refresh": "ไอเดียเพิ่มเติม",
  "use_case.link.error_title": "เปิดไอเดียนั้นไม่ได้",
  "use_case.link.unavailable": "ไอเดียนั้นอาจไม่มีแล้ว ลองอีกครั้ง หรือถาม Vesk ด้วยคำพูดของคุณเอง",
};
