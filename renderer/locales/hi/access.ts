/*
 * Supplies the Hindi text for choosing what Vesk may use about a person in a chat: memory,
 * location, connections and the wallet. A short label names each access level and a longer
 * explanation says what that level lets Vesk use, so the two have to be read as a pair. The
 * question above the choices comes in three wordings, one with a group's {name}, one with people's
 * {names} and one with no slot.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { access as english } from "@/renderer/locales/en/access";

/**
 * Key names and labels differ here: personalized is shown as "संतुलित" (balanced) and connected as
 * "पूरा" (full), so match labels to explanations by meaning. The balanced explanation covers
 * location and memories that are fine to share, whereas the full one adds all memories and
 * connections; changing what a level grants means changing its sentence. Hindi puts the total
 * first, so 3 enabled out of 5 reads "5 में से 3 चालू". The plural entry has no many form, since
 * Hindi rules use only one and other, and its forms share one text because "अन्य" doesn't change
 * with number.
 */
export const access: TranslationOf<typeof english, "hi"> = {
  "chat_access.others": { zero: "{count} अन्य", one: "{count} अन्य", other: "{count} अन्य" },
  "chat_access.set_connections": "चुनें कि Vesk क्या इस्तेमाल कर सकता है",
  "contacts.title": "संपर्क",
  "location.title": "लोकेशन",
  "photos.title": "फ़ोटो",
  "screen_time.title": "स्क्रीन टाइम",
  "thread_settings.access.chat_only": "सिर्फ़ चैट",
  "thread_settings.access.connected": "पूरा",
  "thread_settings.access.connections.add_account": "दूसरा खाता जोड़ें",
  "thread_settings.access.connections.balanced_explanation":
    "Vesk आपकी लोकेशन इस्तेमाल करता है, और आपके बारे में याद रखी वे बातें जिन्हें साझा करने में हर्ज नहीं।",
  "thread_settings.access.connections.connect_more": "और कनेक्ट करें",
  "thread_settings.access.connections.count": "{total} में से {enabled} चालू",
  "thread_settings.access.connections.customized_explanation":
    "Vesk वही इस्तेमाल करता है जिसकी आपने यहाँ अनुमति दी है।",
  "thread_settings.access.connections.description": "चुनें कि इस चैट में Vesk आपके बारे में क्या इस्तेमाल करे।",
  "thread_settings.access.connections.full_explanation":
    "Vesk वह सब इस्तेमाल करता है जो उसे आपके बारे में याद है, साथ ही आपकी लोकेशन और आपके कनेक्शन।",
  "thread_settings.access.connections.group_question": "{name} में Vesk आपके बारे में क्या इस्तेमाल कर सकता है?",
  "thread_settings.access.connections.health_title": "स्वास्थ्य",
  "thread_settings.access.connections.memory_description": "Vesk को आपके बारे में जो याद है।",
  "thread_settings.access.connections.memory_title": "मेमोरी",
  "thread_settings.access.connections.people_question": "{names} के साथ Vesk आपके बारे में क्या इस्तेमाल कर सकता है?",
  "thread_settings.access.connections.private_explanation":
    "Vesk सिर्फ़ वही इस्तेमाल करता है जो इस चैट में कहा जाता है।",
  "thread_settings.access.connections.title": "Vesk यहाँ आपके बारे में क्या इस्तेमाल कर सकता है?",
  "thread_settings.access.connections.wallet_boundary": "पासवर्ड और कार्ड नंबर चैट में कभी नहीं दिखते।",
  "thread_settings.access.connections.wallet_description": "चुनें कि इस चैट में Vesk क्या इस्तेमाल कर सकता है।",
  "thread_settings.access.connections.wallet_none": "कुछ नहीं",
  "thread_settings.access.custom": "कस्टम",
  "thread_settings.access.customized": "कस्टम",
  "thread_settings.access.memory_chooser.existing_access": "पहले जैसा",
  "thread_settings.access.memory_chooser.off_description": "Vesk याद रखी कोई बात इस्तेमाल नहीं करता।",
  "thread_settings.access.memory_chooser.off_title": "बंद",
  "thread_settings.access.memory_chooser.private_description": "सब कुछ, निजी बातें भी।",
  "thread_settings.access.memory_chooser.private_short_title": "सब कुछ",
  "thread_settings.access.memory_chooser.private_title": "पूरा निजी संदर्भ",
  "thread_settings.access.memory_chooser.public_description": "जो कोई भी जान सकता है।",
  "thread_settings.access.memory_chooser.public_short_title": "सार्वजनिक",
  "thread_settings.access.memory_chooser.public_title": "सार्वजनिक जानकारी",
  "thread_settings.access.memory_chooser.warning_description": "यहाँ मौजूद हर व्यक्ति Vesk के जवाब पढ़ सकता है।",
  "thread_settings.access.personalized": "संतुलित",
  "thread_settings.access.title": "Vesk क्या इस्तेमाल कर सकता है",
};
