/*
 * Gives the Japanese text for the quick message window, where the user writes something and picks
 * the chat it goes to.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { capture as english } from "@/renderer/locales/en/capture";

/**
 * `{keys}` sits in mid-sentence and is followed by "を押して", so it takes key names only, without a
 * verb.
 */
export const capture: TranslationOf<typeof english, "ja"> = {
  "capture.archived": "このチャットはアーカイブされています",
  "capture.destination": "送信先",
  "capture.destination_named": "送信先: {chat}",
  "capture.label": "クイックメッセージ",
  "capture.no_matches": "チャットが見つかりません",
  "capture.open_vesk": "Veskを開く",
  "capture.placeholder": "何か書くか、{keys}を押してチャットを選んでください",
  "capture.search": "チャットを検索",
  "capture.setup": "Veskの設定を済ませると、どのアプリからでもメッセージを送れます。",
};
