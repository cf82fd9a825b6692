/*
 * Holds the Japanese text for delivery states, message actions and typing indicators.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { bubbles as english } from "@/renderer/locales/en/bubbles";

/**
 * `{count}` in `chat.typing.many` excludes the person named: three people typing means one name
 * plus a count of 2, "{name}とほか2人が入力中". The `zero` form drops the "others" part, so it never says
 * "0人".
 */
export const bubbles: TranslationOf<typeof english, "ja"> = {
  "chat.message.action.retry": "再試行",
  "chat.message.action.take_back": "編集",
  "chat.message.edited": "編集済み",
  "chat.message.failed": "届きませんでした",
  "chat.message.receipt.read": "既読",
  "chat.message.receipt.sent": "送信済み",
  "chat.message.sending": "送信中…",
  "chat.message.waiting_for_network": "ネットワークを待っています…",
  "chat.tool.activity.title.working": "作業中",
  "chat.typing.agent": "{name}: {activity}",
  "chat.typing.many": { zero: "{name}が入力中", other: "{name}とほか{count}人が入力中" },
  "chat.typing.one": "{name}が入力中",
  "chat.typing.two": "{first}と{second}が入力中",
  "chat.typing.unnamed": "入力中",
};
