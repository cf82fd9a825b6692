/*
 * Explains the shortcut settings in Hindi: recording keys, clearing or resetting them, and
 * choosing what sends a message.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { shortcuts as english } from "@/renderer/locales/en/shortcuts";

/**
 * send_option names both keys, so with Enter and Shift+Enter it reads "Enter से भेजें, Shift+Enter
 * से नई लाइन शुरू करें". taken blames another app, unsupported the keys themselves.
 */
export const shortcuts: TranslationOf<typeof english, "hi"> = {
  "settings.shortcuts.error.taken": "{keys} कोई दूसरा ऐप इस्तेमाल करता है। दूसरी कुंजियाँ आज़माएँ।",
  "settings.shortcuts.error.unsupported": "{keys} हर ऐप में इस्तेमाल नहीं हो सकता। दूसरी कुंजियाँ आज़माएँ।",
  "settings.shortcuts.group.sending": "भेजना",
  "settings.shortcuts.hint": "कोई शॉर्टकट चुनें और नई कुंजियाँ दबाएँ, या उसे हटाने के लिए Backspace दबाएँ।",
  "settings.shortcuts.recording": "कुंजियाँ दबाएँ…",
  "settings.shortcuts.reset": "डिफ़ॉल्ट पर रीसेट करें",
  "settings.shortcuts.reset_all": "सभी शॉर्टकट रीसेट करें",
  "settings.shortcuts.reset_done": "शॉर्टकट रीसेट हो गए",
  "settings.shortcuts.send": "संदेश भेजें",
  "settings.shortcuts.send_option": "{send} से भेजें, {line} से नई लाइन शुरू करें",
  "settings.shortcuts.unassigned": "कोई नहीं",
};
