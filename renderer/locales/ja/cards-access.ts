/*
 * Supplies the Japanese text for cards that ask to share accounts with Vesk or to let it use a
 * verification code.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsAccess as english } from "@/renderer/locales/en/cards-access";

/**
 * `thread_settings.access.connections.wallet_title` shares its prefix with keys in `ja/access`.
 * That works because `ja.ts` merges both modules into one flat object, but each key should be
 * defined in just one of them. `status.waiting` means the answer has not reached Vesk yet, not
 * that the user has still to answer.
 */
export const cardsAccess: TranslationOf<typeof english, "ja"> = {
  "chat.tool.access.accounts_description": "選んだアカウントを、Veskがこのチャットで使えるようになります。",
  "chat.tool.access.choose_accounts": "アカウントを選ぶ",
  "chat.tool.access.share": "共有",
  "chat.tool.access.shared": "{source}を共有しました",
  "chat.tool.access.status.declined": "このリクエストを断りました。",
  "chat.tool.access.status.expired": "このリクエストは期限切れです。",
  "chat.tool.access.status.waiting": "返事がまだVeskに届いていません。",
  "messages.code_review.caution":
    "このコードを持つ人は、あなたとしてサインインできる可能性があります。自分でVeskに頼んだ場合だけ共有してください。",
  "messages.code_review.failed": "返事が届きませんでした。もう一度お試しください。",
  "messages.code_review.label": "確認コードの使用の承認",
  "messages.code_review.question": "このコードを{host}でVeskに使わせますか？",
  "messages.code_review.received": "受信: {time}",
  "messages.code_review.sender": "送信元: {sender}",
  "messages.code_review.unknown_sender": "送信元不明",
  "messages.code_review.use": "コードを使う",
  "thread_settings.access.connections.wallet_title": "保管庫",
};
