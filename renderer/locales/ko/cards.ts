/*
 * Words the cards that show a tool's progress in Korean: who was asked for what, how many steps
 * are done, and whether something was sent.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cards as english } from "@/renderer/locales/en/cards";

/**
 * In the asked entries 에게 follows {name} directly, with no 님, so the sentence also reads correctly
 * if the value is "누군가" or "몇 사람". Keep send.unknown apart from send.failed: one says the item may
 * have gone out, the other that it did not.
 */
export const cards: TranslationOf<typeof english, "ko"> = {
  "chat.tool.apple_pass.count": { zero: "패스 {count}장", other: "패스 {count}장" },
  "chat.tool.asked.connect": "Vesk가 {name}에게 {title} 연결을 부탁했어요",
  "chat.tool.asked.fill": "Vesk가 {name}에게 {title} 입력을 부탁했어요",
  "chat.tool.asked.others": "몇 사람",
  "chat.tool.asked.share": "Vesk가 {name}에게 {source} 공유를 부탁했어요",
  "chat.tool.asked.share_contacts": "Vesk가 {name}에게 연락처 공유를 부탁했어요",
  "chat.tool.asked.share_location": "Vesk가 {name}에게 위치 공유를 부탁했어요",
  "chat.tool.asked.share_memory": "Vesk가 {name}에게 본인에 대한 기억을 공유해 달라고 부탁했어요",
  "chat.tool.asked.share_wallet": "Vesk가 {name}에게 금고에 있는 정보를 공유해 달라고 부탁했어요",
  "chat.tool.asked.someone": "누군가",
  "chat.tool.browser.earlier_steps": { zero: "이전 단계 {count}개", other: "이전 단계 {count}개" },
  "chat.tool.awaited": "{name} 님이 결정해요",
  "chat.tool.changed": "읽은 뒤에 내용이 바뀌었어요. 다시 확인해 주세요.",
  "chat.tool.chosen": "선택함",
  "chat.tool.send.failed": "전송 안 됨",
  "chat.tool.send.sending": "보내는 중…",
  "chat.tool.send.sent": "보냄",
  "chat.tool.send.unknown": "전송되었을 수 있음",
  "chat.tool.steps_done": { zero: "{count}단계 완료", other: "{count}단계 완료" },
};
