/*
 * Provides the Hindi labels, announcements and failure texts for the message transcript.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { transcript as english } from "@/renderer/locales/en/transcript";

/**
 * The done and to_do texts end in a space because the item follows directly; trimming it would
 * join the two. An announced message is just {name}, a colon and {text}.
 */
export const transcript: TranslationOf<typeof english, "hi"> = {
  "chat.history.failed": "संदेश लोड नहीं हो सके। फिर से कोशिश करें।",
  "chat.text.code": "कोड",
  "chat.text.done": "पूरा हुआ: ",
  "chat.text.table": "तालिका",
  "chat.text.to_do": "करना है: ",
  "chat.transcript.announce.attachment": "{name} ने एक अटैचमेंट भेजा",
  "chat.transcript.announce.message": "{name}: {text}",
  "chat.transcript.label": "संदेश",
  "chat.transcript.open_latest": "सबसे नए संदेशों पर जाएँ",
  "chat.transcript.scroll_to_newest": "सबसे नए संदेश तक स्क्रोल करें",
  "chat.unsupported.title": "यह संदेश नहीं दिखाया जा सकता",
};
