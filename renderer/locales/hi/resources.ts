/*
 * Guides the user in Hindi through choosing Google Drive files, finding Notion pages and reading a
 * document in the viewer. Each of the three has its own prompt to connect an account first.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { resources as english } from "@/renderer/locales/en/resources";

/**
 * incomplete and limited are different caveats: the first says the search did not reach
 * everywhere, the second that the list holds only files the account shares. partial and no_text
 * describe a document that did open, so they should not read like the viewer's error.
 */
export const resources: TranslationOf<typeof english, "hi"> = {
  "connectors.picker.account": "खाता",
  "drive.files.connect_first": "फ़ाइल चुनने के लिए सेटिंग में Google Drive कनेक्ट करें।",
  "drive.files.empty": "कोई फ़ाइल नहीं मिली।",
  "drive.files.error": "आपकी फ़ाइलें लोड नहीं हो सकीं।",
  "drive.files.find": "खोजें",
  "drive.files.incomplete": "Google हर जगह नहीं खोज सका, इसलिए कुछ फ़ाइलें छूट गई हो सकती हैं।",
  "drive.files.limited": "सूची में सिर्फ़ वे फ़ाइलें हैं जिन्हें यह खाता Vesk के साथ साझा करता है।",
  "drive.files.more": "और दिखाएँ",
  "drive.files.search": "अपनी फ़ाइलें खोजें",
  "drive.files.type": "प्रकार",
  "notion.pages.connect_first": "पेज ढूँढने के लिए सेटिंग में Notion कनेक्ट करें।",
  "notion.pages.empty": "कोई पेज नहीं मिला।",
  "notion.pages.error": "आपके पेज लोड नहीं हो सके।",
  "notion.pages.find": "खोजें",
  "notion.pages.search": "खोजें, या लिंक पेस्ट करें",
  "resources.viewer.connect_first": "इसे यहाँ पढ़ने के लिए, जिस खाते में यह है, उसे सेटिंग में कनेक्ट करें।",
  "resources.viewer.error": "यह दस्तावेज़ नहीं खुल सका।",
  "resources.viewer.no_text": "इस दस्तावेज़ में कोई टेक्स्ट नहीं है।",
  "resources.viewer.open": "{provider} में खोलें",
  "resources.viewer.partial": "यह दस्तावेज़ का सिर्फ़ शुरुआती हिस्सा है।",
};
