/*
 * Phrases in Hindi what the assistant has asked someone in the chat to do, together with sending
 * state, step counts and pass counts.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cards as english } from "@/renderer/locales/en/cards";

/**
 * asked.someone and asked.others are in the oblique case (किसी, कुछ लोगों) because they fit the
 * {name} slot, which a postposition such as से follows; कोई or कुछ लोग would be ungrammatical
 * there. चरण itself stays the same while the words around it change: 1 gives "1 पिछला चरण", 4
 * gives "4 पिछले चरण", and zero takes the plural wording. send.unknown leaves open that the
 * message has gone.
 */
export const cards: TranslationOf<typeof english, "hi"> = {
  "chat.tool.apple_pass.count": { zero: "{count} पास", one: "{count} पास", other: "{count} पास" },
  "chat.tool.asked.connect": "Vesk ने {name} से {title} कनेक्ट करने को कहा",
  "chat.tool.asked.fill": "Vesk ने {name} से {title} भरने को कहा",
  "chat.tool.asked.others": "कुछ लोगों",
  "chat.tool.asked.share": "Vesk ने {name} से {source} साझा करने को कहा",
  "chat.tool.asked.share_contacts": "Vesk ने {name} से उनके संपर्क साझा करने को कहा",
  "chat.tool.asked.share_location": "Vesk ने {name} से उनकी लोकेशन साझा करने को कहा",
  "chat.tool.asked.share_memory": "Vesk ने {name} से वह साझा करने को कहा जो उसे उनके बारे में याद है",
  "chat.tool.asked.share_wallet": "Vesk ने {name} से उनकी तिजोरी की कोई चीज़ साझा करने को कहा",
  "chat.tool.asked.someone": "किसी",
  "chat.tool.browser.earlier_steps": {
    zero: "{count} पिछले चरण",
    one: "{count} पिछला चरण",
    other: "{count} पिछले चरण",
  },
  "chat.tool.awaited": "फ़ैसला {name} का है",
  "chat.tool.changed": "आपके पढ़ने के बाद यह बदल गया है। इसे फिर से देख लें।",
  "chat.tool.chosen": "आपकी पसंद",
  "chat.tool.send.failed": "नहीं भेजा गया",
  "chat.tool.send.sending": "भेजा जा रहा है…",
  "chat.tool.send.sent": "भेजा गया",
  "chat.tool.send.unknown": "शायद भेजा जा चुका है",
  "chat.tool.steps_done": {
    zero: "{count} चरण पूरे हुए",
    one: "{count} चरण पूरा हुआ",
    other: "{count} चरण पूरे हुए",
  },
};
