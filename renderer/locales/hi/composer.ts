/*
 * Provides the Hindi text of the message composer: field and placeholders, attachments, emoji and
 * mention suggestions, pasted text and voice dictation. Where sending is blocked, the line says
 * what has to happen first.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { composer as english } from "@/renderer/locales/en/composer";

/**
 * Three limits are written into the text instead of being passed in: four attachments, 20 MB for a
 * file and 20 लाख characters, which is 2,000,000 because a lakh is 100,000. A change to an
 * enforced limit needs a matching edit here. suggestion_count fits its keyboard help to the
 * number: one suggestion mentions only Enter, several mention the arrow keys first, and none
 * mentions no keys.
 */
export const composer: TranslationOf<typeof english, "hi"> = {
  "chat.attach.file_failed.title": "“{filename}” अटैच नहीं हो सकी।",
  "chat.attach.limit.message": "एक संदेश में ज़्यादा से ज़्यादा चार अटैचमेंट हो सकते हैं।",
  "chat.attach.limit.title": "बहुत ज़्यादा अटैचमेंट।",
  "chat.attach.photo_failed.title": "फ़ोटो अटैच नहीं हो सकी।",
  "chat.attach.too_large": "फ़ाइल ज़्यादा से ज़्यादा 20 MB की हो सकती है।",
  "chat.attach.unsupported_image": "इस तरह की इमेज अटैच नहीं की जा सकती। JPEG या PNG आज़माएँ।",
  "chat.attach.waits": "फ़ाइलें आपके अगले संदेश के साथ जाएँगी।",
  "chat.composer.editing.caption": "संदेश का संपादन",
  "chat.composer.emoji_shortcuts": "इमोजी शॉर्टकट",
  "chat.composer.field": "संदेश",
  "chat.composer.mentions": "सदस्य",
  "chat.composer.pasted_text.too_long": "पेस्ट किया गया टेक्स्ट बहुत लंबा है। सीमा 20 लाख अक्षरों की है।",
  "chat.composer.placeholder": "कुछ कहें…",
  "chat.composer.recording": "रिकॉर्ड हो रहा है",
  "chat.composer.reply_placeholder": "जवाब लिखें…",
  "chat.composer.send_blocked.failed": "एक अटैचमेंट अपलोड नहीं हुआ। भेजने के लिए उसे फिर से अपलोड करें या हटाएँ।",
  "chat.composer.send_blocked.uploading": "अटैचमेंट अपलोड होने के बाद आप भेज सकते हैं।",
  "chat.composer.suggestion_count": {
    zero: "कोई सुझाव नहीं",
    one: "{count} सुझाव। इसे डालने के लिए Enter दबाएँ।",
    other: "{count} सुझाव। ऐरो कुंजियों से चुनें, फिर Enter दबाएँ।",
  },
  "chat.composer.transcribing": "टेक्स्ट में बदला जा रहा है",
  "chat.composer.voice.cancel": "डिक्टेशन रद्द करें",
  "chat.composer.voice.failed": "आपकी रिकॉर्डिंग टेक्स्ट में नहीं बदली जा सकी।",
  "chat.composer.voice.microphone_off.message":
    "अपने सिस्टम की गोपनीयता सेटिंग में Vesk को माइक इस्तेमाल करने की अनुमति दें।",
  "chat.composer.voice.microphone_off.title": "माइक का ऐक्सेस बंद है",
  "chat.composer.voice.start": "बोलकर लिखें",
  "chat.composer.voice.stop": "डिक्टेशन रोकें",
  "chat.composer.voice.transcribing": "टेक्स्ट में बदला जा रहा है…",
};
