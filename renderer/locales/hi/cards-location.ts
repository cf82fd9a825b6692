/*
 * Reports in Hindi whether contacts or location were shared, blocked or could not be obtained.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsLocation as english } from "@/renderer/locales/en/cards-location";

/**
 * The blocked lines point to system settings, where access is granted, while the error lines ask
 * for another try.
 */
export const cardsLocation: TranslationOf<typeof english, "hi"> = {
  "chat.tool.contacts.blocked": "सिस्टम सेटिंग में Vesk को अपने संपर्क इस्तेमाल करने दें।",
  "chat.tool.contacts.shared": "संपर्क साझा किए गए",
  "chat.tool.location.blocked": "सिस्टम सेटिंग में Vesk को अपनी लोकेशन इस्तेमाल करने दें।",
  "chat.tool.location.shared": "लोकेशन साझा की गई",
  "contacts.error.title": "आपके संपर्क साझा नहीं हो सके। फिर से कोशिश करें।",
  "location.error.unavailable": "इस Mac को अभी अपनी लोकेशन पता नहीं है। फिर से कोशिश करें।",
};
