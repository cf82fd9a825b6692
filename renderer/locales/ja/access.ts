/*
 * Holds the Japanese text for deciding what Vesk may use in a chat: memory, location, connected
 * accounts and the wallet. The question at the top comes in three wordings, one general, one for a
 * named group and one listing the people in the chat. Below it come the access levels, their
 * explanations and a finer chooser for memory.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { access as english } from "@/renderer/locales/en/access";

/**
 * The level labels and explanations pair up by meaning although their key names differ.
 * `chat_only` goes with `private_explanation`, `personalized` with `balanced_explanation`, and
 * `connected` with `full_explanation`. Changing what a level covers therefore means editing both
 * texts. In the memory chooser, "private" is the widest choice, since it includes personal
 * matters, and "public" is the narrower one. Slots are matched by name, so their order can follow
 * Japanese grammar: a total of 5 with 2 enabled reads "5件中2件がオン". `chat_access.others` repeats one
 * wording for both forms because Japanese nouns do not change with number.
 */
export const access: TranslationOf<typeof english, "ja"> = {
  "chat_access.others": { zero: "ほか{count}人", other: "ほか{count}人" },
  "chat_access.set_connections": "Veskに使わせるものを選ぶ",
  "contacts.title": "連絡先",
  "location.title": "位置情報",
  "photos.title": "写真",
  "screen_time.title": "スクリーンタイム",
  "thread_settings.access.chat_only": "チャットのみ",
  "thread_settings.access.connected": "すべて",
  "thread_settings.access.connections.add_account": "別のアカウントを追加",
  "thread_settings.access.connections.balanced_explanation":
    "位置情報と、覚えていることのうち共有してもよいものを使います。",
  "thread_settings.access.connections.connect_more": "接続を増やす",
  "thread_settings.access.connections.count": "{total}件中{enabled}件がオン",
  "thread_settings.access.connections.customized_explanation": "ここで許可したものを使います。",
  "thread_settings.access.connections.description":
    "このチャットで、Veskが使うあなたの情報を選んでください。",
  "thread_settings.access.connections.full_explanation":
    "あなたについて覚えていることすべてと、位置情報、接続先を使います。",
  "thread_settings.access.connections.group_question": "「{name}」で、Veskにあなたのどの情報を使わせますか？",
  "thread_settings.access.connections.health_title": "ヘルスケア",
  "thread_settings.access.connections.memory_description": "Veskがあなたについて覚えていること。",
  "thread_settings.access.connections.memory_title": "記憶",
  "thread_settings.access.connections.people_question":
    "{names}とのチャットで、Veskにあなたのどの情報を使わせますか？",
  "thread_settings.access.connections.private_explanation": "このチャットで話したことだけを使います。",
  "thread_settings.access.connections.title": "ここで、Veskにあなたのどの情報を使わせますか？",
  "thread_settings.access.connections.wallet_boundary":
    "パスワードとカード番号がチャットに表示されることはありません。",
  "thread_settings.access.connections.wallet_description":
    "このチャットでVeskに使わせるものを選んでください。",
  "thread_settings.access.connections.wallet_none": "なし",
  "thread_settings.access.custom": "カスタム",
  "thread_settings.access.customized": "カスタム",
  "thread_settings.access.memory_chooser.existing_access": "これまでどおり",
  "thread_settings.access.memory_chooser.off_description": "覚えていることは何も使いません。",
  "thread_settings.access.memory_chooser.off_title": "オフ",
  "thread_settings.access.memory_chooser.private_description": "個人的なことも含む、すべて。",
  "thread_settings.access.memory_chooser.private_short_title": "すべて",
  "thread_settings.access.memory_chooser.private_title": "個人的なことも含む",
  "thread_settings.access.memory_chooser.public_description": "誰に知られてもよいこと。",
  "thread_settings.access.memory_chooser.public_short_title": "公開",
  "thread_settings.access.memory_chooser.public_title": "公開してよい情報",
  "thread_settings.access.memory_chooser.warning_description": "ここにいる全員が、Veskの答えを読めます。",
  "thread_settings.access.personalized": "バランス",
  "thread_settings.access.title": "Veskが使えるもの",
};
