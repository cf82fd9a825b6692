/*
 * Supplies the Arabic text for showing and sending text messages through the Messages app inside
 * the chat list, including permission, setup and delivery problems. Guillemets set off the app's
 * name from the ordinary word for messages.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { messagesInbox as english } from "@/renderer/locales/en/messages-inbox";

/**
 * Keep not_sent and unknown apart. The first says the message did not go out and invites a retry;
 * the second says it may have gone already, so it asks for the field to be cleared and retyped,
 * which avoids an accidental duplicate.
 */
export const messagesInbox: TranslationOf<typeof english, "ar"> = {
  "messages_inbox.automation": "لا يملك Vesk إذن الإرسال عبر «الرسائل». يمكنك تغيير ذلك في «إعدادات النظام».",
  "messages_inbox.connect": "اربط «الرسائل» في الإعدادات لترى هذه المحادثات.",
  "messages_inbox.conversation": "محادثة من «الرسائل»",
  "messages_inbox.draft_unavailable": "يتعذّر فتح ما كنت قد كتبته هنا، لذا الكتابة متوقفة في هذه المحادثة.",
  "messages_inbox.enable": "صندوق وارد «الرسائل» متوقف. يمكنك تشغيله في الإعدادات.",
  "messages_inbox.experiments": "التجارب",
  "messages_inbox.flag.description": "تظهر رسائلك النصية بين محادثاتك.",
  "messages_inbox.flag.title": "صندوق وارد «الرسائل»",
  "messages_inbox.more_chats": "المزيد من «الرسائل»",
  "messages_inbox.new_chat": "رسالة نصية جديدة",
  "messages_inbox.not_sent": "لم يُرسل تطبيق «الرسائل» هذه الرسالة. حاول مجددًا.",
  "messages_inbox.recipient": "رقم الهاتف أو البريد الإلكتروني",
  "messages_inbox.recipient_hint": "لشخص واحد. يحتاج الرقم من خارج البلد إلى رمز بلده.",
  "messages_inbox.refresh_failed": "تعذّر تحميل أحدث ما في تطبيق «الرسائل».",
  "messages_inbox.title": "الرسائل",
  "messages_inbox.too_long": "هذا النص طويل جدًا. الحد الأقصى 4,000 حرف.",
  "messages_inbox.unknown": "ربما أُرسلت هذه الرسالة من قبل. لإرسالها مجددًا، امسح الحقل واكتبها من جديد.",
  "sharing.next": "التالي",
};
