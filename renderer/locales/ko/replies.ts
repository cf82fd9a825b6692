/*
 * Words asking the assistant about selected message text, and the error shown when replies fail to
 * load, in Korean.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { replies as english } from "@/renderer/locales/en/replies";

export const replies: TranslationOf<typeof english, "ko"> = {
  "chat.message.selection.ask_placeholder": "이 내용에 대해 물어보기…",
  "chat.message.selection.ask_vesk": "Vesk에게 물어보기",
  "chat.message.selection.sent": "Vesk와의 채팅으로 보냈어요",
  "chat.reply.chain.failed": "답장을 불러오지 못했어요.",
};
