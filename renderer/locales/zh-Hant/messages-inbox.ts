/*
 * Words an inbox for the Messages app in Traditional Chinese: turning it on, starting a chat, and
 * sending failures.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { messagesInbox as english } from "@/renderer/locales/en/messages-inbox";

/**
 * Not sent and unknown are separate outcomes: the first asks for another try, while the second
 * says the message may have gone out and makes a repeat deliberate. Corner quotes mark 「訊息」 as the
 * app, since the same word also means a message.
 */
export const messagesInbox: TranslationOf<typeof english, "zh-Hant"> = {
  "messages_inbox.automation": "Vesk 沒有用「訊息」傳送的權限。你可以在「系統設定」中更改。",
  "messages_inbox.connect": "請在設定中連接「訊息」，以查看這些對話。",
  "messages_inbox.conversation": "「訊息」中的對話",
  "messages_inbox.draft_unavailable": "無法打開你之前在這裡寫的內容，所以在這個對話中無法輸入。",
  "messages_inbox.enable": "「訊息」收件匣已關閉。你可以在設定中開啟。",
  "messages_inbox.experiments": "實驗功能",
  "messages_inbox.flag.description": "你的簡訊會出現在對話列表中。",
  "messages_inbox.flag.title": "「訊息」收件匣",
  "messages_inbox.more_chats": "更多來自「訊息」的對話",
  "messages_inbox.new_chat": "新簡訊",
  "messages_inbox.not_sent": "「訊息」App 沒有傳送這則內容。請再試一次。",
  "messages_inbox.recipient": "電話號碼或電子郵件",
  "messages_inbox.recipient_hint": "只能填一個人的。國外的號碼需要加上國碼。",
  "messages_inbox.refresh_failed": "無法載入「訊息」App 的最新內容。",
  "messages_inbox.title": "訊息",
  "messages_inbox.too_long": "內容太長了。最多 4,000 個字元。",
  "messages_inbox.unknown": "這則訊息可能已經傳送。如果要再傳送一次，請清除輸入欄並重新寫一次。",
  "sharing.next": "下一步",
};
