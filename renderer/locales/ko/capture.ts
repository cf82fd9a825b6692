/*
 * Supplies the Korean wording for the quick message window and its chat picker.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { capture as english } from "@/renderer/locales/en/capture";

/**
 * 채팅 and 키 follow {chat} and {keys} so that the particle attaches to a fixed noun, whatever fills
 * the slot.
 */
export const capture: TranslationOf<typeof english, "ko"> = {
  "capture.archived": "보관된 채팅이에요",
  "capture.destination": "받는 채팅",
  "capture.destination_named": "{chat} 채팅으로 보내기",
  "capture.label": "빠른 메시지",
  "capture.no_matches": "채팅을 찾을 수 없음",
  "capture.open_vesk": "Vesk 열기",
  "capture.placeholder": "내용을 입력하거나 {keys} 키를 눌러 채팅을 선택하세요",
  "capture.search": "채팅 검색",
  "capture.setup": "Vesk 설정을 마치면 어느 앱에서나 메시지를 보낼 수 있어요.",
};
