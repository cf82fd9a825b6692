/*
 * Gives the quick-message entry its Hindi text: choosing a destination chat, an archived chat, an
 * empty search and unfinished setup.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { capture as english } from "@/renderer/locales/en/capture";

/**
 * {chat} stands before its postposition में. A placeholder may move within a sentence, but its
 * name must stay.
 */
export const capture: TranslationOf<typeof english, "hi"> = {
  "capture.archived": "यह चैट आर्काइव की गई है",
  "capture.destination": "यहाँ भेजें",
  "capture.destination_named": "{chat} में भेजें",
  "capture.label": "झटपट संदेश",
  "capture.no_matches": "कोई चैट नहीं मिली",
  "capture.open_vesk": "Vesk खोलें",
  "capture.placeholder": "कुछ लिखें, या चैट चुनने के लिए {keys} दबाएँ",
  "capture.search": "चैट खोजें",
  "capture.setup": "Vesk का सेटअप पूरा करें, फिर आप उसे किसी भी ऐप से लिख सकते हैं।",
};
