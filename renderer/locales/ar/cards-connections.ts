/*
 * Holds the Arabic texts for connecting, reconnecting and registering accounts.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsConnections as english } from "@/renderer/locales/en/cards-connections";

/**
 * "continue_request" and "register_message" are in the person's own voice and address the
 * assistant, so they must stay in the first person. The other texts speak to the person. The
 * accessibility texts add {provider}, which lets a listener tell apart buttons whose short label
 * is the same.
 */
export const cardsConnections: TranslationOf<typeof english, "ar"> = {
  "chat.tool.connect": "ربط",
  "chat.tool.connection.connected": "تم ربط {provider}",
  "chat.tool.connection.continue": "متابعة",
  "chat.tool.connection.continue_request": "ربطتُ {account}. تابع من فضلك.",
  "chat.tool.connection.disconnected": "أُلغي ربط {provider}",
  "chat.tool.connection.reconnect_accessibility": "إعادة ربط {provider}",
  "chat.tool.connection.reconnect_required": "اربط {account} مجددًا",
  "chat.tool.connection.register_accessibility": "أنشئ واحدًا لي: حساب {provider}",
  "chat.tool.connection.register_message": "أنشئ لي حساب {provider} من فضلك.",
  "chat.tool.connection.register_short": "أنشئ واحدًا لي",
  "chat.tool.connection.registration_connected": "حسابك جاهز",
  "chat.tool.connection.registration_failed": "لم يصل طلبك. حاول مجددًا.",
  "chat.tool.connection.registration_pending": "جارٍ طلب حساب…",
  "chat.tool.connection.registration_refused": "تعذّر على Vesk إنشاء حساب. يمكنك ربط حسابك.",
  "chat.tool.connection.registration_requested": "ينشئ Vesk حسابًا لك",
  "chat.tool.connection.update_access": "تحديث الإذن",
};
