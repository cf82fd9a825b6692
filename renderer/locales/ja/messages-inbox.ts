import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { messagesInbox as english } from "@/renderer/locales/en/messages-inbox";

export const messagesInbox: TranslationOf<typeof english, "ja"> = {
  "messages_inbox.automation":
    "Veskは「メッセージ」アプリでの送信を許可されていません。「システム設定」で変更できます。",
  "messages_inbox.connect": "これらのチャットを見るには、設定で「メッセージ」アプリに接続してください。",
  "messages_inbox.conversation": "「メッセージ」アプリの会話",
  "messages_inbox.draft_unavailable": "ここに書いた内容を開けないため、このチャットには入力できません。",
  "messages_inbox.enable": "「メッセージ」アプリの受信箱がオフです。設定でオンにできます。",
  "messages_inbox.experiments": "試験運用中の機能",
  "messages_inbox.flag.description": "「メッセージ」アプリのやり取りがチャットに並びます。",
  "messages_inbox.flag.title": "「メッセージ」アプリの受信箱",
  "messages_inbox.more_chats": "「メッセージ」アプリのほかの会話",
  "messages_inbox.new_chat": "「メッセージ」アプリで送る",
  "messages_inbox.not_sent": "「メッセージ」アプリが送信できませんでした。もう一度お試しください。",
  "messages_inbox.recipient": "電話番号またはメールアドレス",
  "messages_inbox.recipient_hint": "1人分を入力してください。海外の番号には国番号が必要です。",
  "messages_inbox.refresh_failed": "「メッセージ」アプリの内容を更新できませんでした。",
  "messages_inbox.title": "メッセージ",
  "messages_inbox.too_long": "長すぎます。4,000文字までで入力してください。",
  "messages_inbox.unknown":
    "すでに送信された可能性があります。もう一度送るには、入力欄を空にして書き直してください。",
  "sharing.next": "次へ",
};
