/*
 * Holds the Hindi text for connecting an outside account, reconnecting it, or asking the assistant
 * to create one. Creating an account has its own wording for pending, requested, connected, failed
 * and refused.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsConnections as english } from "@/renderer/locales/en/cards-connections";

/**
 * continue_request and register_message speak as the user. registration_failed means the request
 * did not arrive and invites another try, while registration_refused offers connecting an existing
 * account instead. register_accessibility opens with the exact words of register_short, so change
 * the two together.
 */
export const cardsConnections: TranslationOf<typeof english, "hi"> = {
  "chat.tool.connect": "कनेक्ट करें",
  "chat.tool.connection.connected": "{provider} से कनेक्ट हो गया",
  "chat.tool.connection.continue": "जारी रखें",
  "chat.tool.connection.continue_request": "मैंने {account} कनेक्ट कर दिया है। अब आगे बढ़ें।",
  "chat.tool.connection.disconnected": "{provider} से कनेक्शन हट गया है",
  "chat.tool.connection.reconnect_accessibility": "{provider} फिर से कनेक्ट करें",
  "chat.tool.connection.reconnect_required": "{account} फिर से कनेक्ट करें",
  "chat.tool.connection.register_accessibility": "मेरे लिए बना दें: {provider} खाता",
  "chat.tool.connection.register_message": "मेरे लिए {provider} खाता बना दें।",
  "chat.tool.connection.register_short": "मेरे लिए बना दें",
  "chat.tool.connection.registration_connected": "आपका खाता तैयार है",
  "chat.tool.connection.registration_failed": "आपका अनुरोध नहीं पहुँचा। फिर से कोशिश करें।",
  "chat.tool.connection.registration_pending": "खाते का अनुरोध किया जा रहा है…",
  "chat.tool.connection.registration_refused": "Vesk खाता नहीं बना सका। आप अपना खाता कनेक्ट कर सकते हैं।",
  "chat.tool.connection.registration_requested": "Vesk आपके लिए खाता बना रहा है",
  "chat.tool.connection.update_access": "ऐक्सेस अपडेट करें",
};
