/*
 * Words the message list in Korean, including its spoken-style announcements and scroll actions.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { transcript as english } from "@/renderer/locales/en/transcript";

/**
 * The trailing spaces in "완료: " and "할 일: " are part of the text; trimming them would join the
 * label to whatever follows.
 */
export const transcript: TranslationOf<typeof english, "ko"> = {
  "chat.history.failed": "메시지를 불러오지 못했어요. 다시 시도해 주세요.",
  "chat.text.code": "코드",
  "chat.text.done": "완료: ",
  "chat.text.table": "표",
  "chat.text.to_do": "할 일: ",
  "chat.transcript.announce.attachment": "{name}: 첨부 파일",
  "chat.transcript.announce.message": "{name}: {text}",
  "chat.transcript.label": "메시지",
  "chat.transcript.open_latest": "최신 메시지로 이동",
  "chat.transcript.scroll_to_newest": "가장 새로운 메시지로 스크롤",
  "chat.unsupported.title": "표시할 수 없는 메시지예요",
};
