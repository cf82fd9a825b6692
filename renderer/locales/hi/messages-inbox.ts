/*
 * Describes in Hindi an inbox that shows conversations from Messages among the app's own chats.
 * The text covers connecting it, starting a new conversation, and sends that are blocked, fail or
 * have an uncertain result.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { messagesInbox as english } from "@/renderer/locales/en/messages-inbox";

/**
 * not_sent and unknown must stay distinct. The first is a definite failure and asks for a retry;
 * the second warns that the message may already have gone, so a plain retry could send it twice.
 * The 4,000 character limit is fixed text in too_long.
 */
export const messagesInbox: TranslationOf<typeof english, "hi"> = {
  "messages_inbox.automation": "Vesk को Messages से भेजने की अनुमति नहीं है। आप इसे सिस्टम सेटिंग में बदल सकते हैं।",
  "messages_inbox.connect": "ये चैट देखने के लिए सेटिंग में Messages कनेक्ट करें।",
  "messages_inbox.conversation": "Messages की बातचीत",
  "messages_inbox.draft_unavailable": "आपने यहाँ जो लिखा था, वह खोला नहीं जा सकता। इसलिए इस चैट में लिखना बंद है।",
  "messages_inbox.enable": "Messages इनबॉक्स बंद है। आप इसे सेटिंग में चालू कर सकते हैं।",
  "messages_inbox.experiments": "प्रयोग",
  "messages_inbox.flag.description": "Messages के आपके संदेश आपकी चैट के बीच दिखते हैं।",
  "messages_inbox.flag.title": "Messages इनबॉक्स",
  "messages_inbox.more_chats": "Messages से और",
  "messages_inbox.new_chat": "नया टेक्स्ट संदेश",
  "messages_inbox.not_sent": "Messages ने इसे नहीं भेजा। फिर से कोशिश करें।",
  "messages_inbox.recipient": "फ़ोन नंबर या ईमेल",
  "messages_inbox.recipient_hint": "किसी एक व्यक्ति का। विदेश के नंबर के साथ देश का कोड ज़रूरी है।",
  "messages_inbox.refresh_failed": "Messages की चैट अपडेट नहीं हो सकीं।",
  "messages_inbox.title": "Messages",
  "messages_inbox.too_long": "यह बहुत लंबा है। 4,000 अक्षरों तक लिखें।",
  "messages_inbox.unknown":
    "हो सकता है कि यह पहले ही जा चुका हो। फिर से भेजने के लिए फ़ील्ड खाली करें और इसे नए सिरे से लिखें।",
  "sharing.next": "आगे",
};
