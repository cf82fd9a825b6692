/*
 * Holds the Hindi text for connecting desktop sources and sharing location, keyed like the English
 * table, which is imported for its type alone and so adds nothing at run time.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { sources as english } from "@/renderer/locales/en/sources";

/**
 * Each blocked line names the particular permission to grant, so these texts can't be swapped; the
 * screen one also asks for a restart afterwards. Keep {name} verbatim, since it is filled by that
 * spelling.
 */
export const sources: TranslationOf<typeof english, "hi"> = {
  "desktop_sources.contacts.blocked": "आपके संपर्कों का ऐक्सेस चाहिए",
  "desktop_sources.files.blocked": "आपकी फ़ाइलों का ऐक्सेस चाहिए",
  "desktop_sources.files.name": "फ़ाइलें",
  "desktop_sources.messages.blocked": "पूर्ण डिस्क ऐक्सेस चाहिए",
  "desktop_sources.notes.blocked": "Notes के लिए ऑटोमेशन चाहिए",
  "desktop_sources.reminders.blocked": "आपके रिमाइंडर का ऐक्सेस चाहिए",
  "desktop_sources.screen.blocked": "स्क्रीन रिकॉर्डिंग चाहिए। फिर Vesk रीस्टार्ट करें।",
  "desktop_sources.screen.name": "स्क्रीन",
  "location.action.connect": "अपनी लोकेशन साझा करें",
  "location.action.disconnect": "अपनी लोकेशन साझा करना बंद करें",
  "location.status.blocked": "स्थान सेवाएँ चाहिए",
  "location.status.failed": "आपकी लोकेशन साझा नहीं हो सकी",
  "location.status.off": "Vesk को बताता है कि आप कहाँ हैं",
  "location.status.sharing": "इस Mac से साझा",
  "notes.title": "नोट",
  "settings.sources.disconnect": "{name} डिस्कनेक्ट करें",
  "settings.sources.more": "{name} के और विकल्प",
};
