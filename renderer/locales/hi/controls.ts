/*
 * Names general interface controls in Hindi, among them the emoji grid, photo editor, panels,
 * sortable lists and the prompt before discarding changes. The sortable entries follow one move by
 * keyboard: instructions, picked up, moved, then dropped or put back.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { controls as english } from "@/renderer/locales/en/controls";

/**
 * moved and dropped give {total} before {index}, as Hindi word order wants: second of five reads
 * "कुल 5 में से 2 नंबर पर". {index} must count from 1 to read correctly.
 */
export const controls: TranslationOf<typeof english, "hi"> = {
  "controls.command_list.results": "नतीजे",
  "controls.emoji.failed": "इमोजी लोड नहीं हो सके।",
  "controls.emoji.grid": "इमोजी",
  "controls.emoji.search": "इमोजी खोजें",
  "controls.photo_editor.stage": "फ़ोटो की जगह। इसे ऐरो कुंजियों से खिसकाएँ।",
  "controls.photo_editor.zoom": "ज़ूम",
  "controls.ready_to_open": "अब तैयार है। खोलने के लिए क्लिक करें।",
  "controls.sidebar.resize": "साइडबार का आकार बदलें",
  "controls.sortable.dropped": "{title} को कुल {total} में से {index} नंबर पर रख दिया गया।",
  "controls.sortable.instructions":
    "इसे उठाने के लिए स्पेस दबाएँ। ऐरो कुंजियों से जगह चुनें, फिर रखने के लिए स्पेस दबाएँ या वापस पुरानी जगह भेजने के लिए Esc।",
  "controls.sortable.moved": "{title} अब कुल {total} में से {index} नंबर पर है।",
  "controls.sortable.picked_up": "{title} को उठा लिया गया।",
  "controls.sortable.put_back": "{title} वापस अपनी जगह पर है।",
  "controls.toast.region": "सूचनाएँ",
  "panel.collapse": "पैनल समेटें",
  "panel.expand": "पैनल फैलाएँ",
  "panel.more_actions": "और विकल्प",
  "panel.resize": "पैनल का आकार बदलें",
  "settings.profile.edit_photo": "फ़ोटो संपादित करें",
  "thread_settings.discard": "बदलाव छोड़ें",
  "thread_settings.discard_message": "आपके बदलाव सहेजे नहीं गए हैं।",
  "thread_settings.discard_title": "बदलाव छोड़ दें?",
  "thread_settings.keep_editing": "संपादन जारी रखें",
  "window.back_to_app": "ऐप पर वापस जाएँ",
};
