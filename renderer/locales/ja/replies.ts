import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { replies as english } from "@/renderer/locales/en/replies";

export const replies: TranslationOf<typeof english, "ja"> = {
  "chat.message.selection.ask_placeholder": "これについて聞く…",
  "chat.message.selection.ask_vesk": "Veskに聞く",
  "chat.message.selection.sent": "Veskとのチャットに送信しました",
  "chat.reply.chain.failed": "返信を読み込めませんでした。",
};
