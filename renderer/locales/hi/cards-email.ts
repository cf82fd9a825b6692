/*
 * Follows an email draft or other message in Hindi, from being written, through approval, to a
 * failed send or a request for a new draft.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsEmail as english } from "@/renderer/locales/en/cards-email";

/**
 * edit_prompt ends with a colon and a space so that the wanted change can follow directly;
 * trimming it would run the two together. retry_request speaks as the user and asks that the new
 * draft not be sent yet.
 */
export const cardsEmail: TranslationOf<typeof english, "hi"> = {
  "chat.email.approve": "मंज़ूरी दें",
  "chat.email.approved": "मंज़ूरी दी गई",
  "chat.email.draft": "ड्राफ़्ट",
  "chat.email.retry_request": "वह ईमेल नहीं भेजा गया। मेरे देखने के लिए उसका एक नया ड्राफ़्ट लिख दें, और उसे अभी न भेजें।",
  "chat.email.review": "समीक्षा करें",
  "chat.email.review_requested": "नए ड्राफ़्ट का अनुरोध किया गया",
  "chat.email.save_failed": "आपके बदलाव सहेजे नहीं गए।",
  "chat.email.title": "ईमेल",
  "chat.email.unavailable": "यह ईमेल उपलब्ध नहीं है",
  "chat.email.writing": "ईमेल लिखा जा रहा है",
  "chat.tool.messages.edit_prompt": "संदेश को इस तरह बदल दें: ",
  "chat.tool.messages.send_failed": "संदेश नहीं भेजा गया।",
  "chat.tool.messages.unavailable": "यह संदेश उपलब्ध नहीं है",
  "chat.tool.messages.writing": "संदेश लिखा जा रहा है",
  "gmail.review.message": "संदेश",
  "gmail.review.original": "इसके जवाब में",
  "gmail.review.response": "आपका जवाब",
  "gmail.review.subject": "विषय",
};
