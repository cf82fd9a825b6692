import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { transcript as english } from "@/renderer/locales/en/transcript";

/**
 * The space at the end of "完了: " and "未完了: " is deliberate content: it separates the label from
 * text placed after it.
 */
export const transcript: TranslationOf<typeof english, "ja"> = {
  "chat.history.failed": "メッセージを読み込めませんでした。もう一度お試しください。",
  "chat.text.code": "コード",
  "chat.text.done": "完了: ",
  "chat.text.table": "表",
  "chat.text.to_do": "未完了: ",
  "chat.transcript.announce.attachment": "{name}が添付ファイルを送信しました",
  "chat.transcript.announce.message": "{name}: {text}",
  "chat.transcript.label": "メッセージ",
  "chat.transcript.open_latest": "最新のメッセージへ",
  "chat.transcript.scroll_to_newest": "最新のメッセージまでスクロール",
  "chat.unsupported.title": "このメッセージは表示できません",
};
