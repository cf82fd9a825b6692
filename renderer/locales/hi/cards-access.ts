/*
 * Covers, in Hindi, cards where the user shares accounts or decides whether a verification code
 * may be used. Request status is worded separately for declined, expired and still waiting.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsAccess as english } from "@/renderer/locales/en/cards-access";

/**
 * The caution has two halves to keep when rewording: whoever holds the code may be able to sign in
 * as the user, and it should be shared only if the user asked for the task. unknown_sender is the
 * wording without a {sender} value.
 */
export const cardsAccess: TranslationOf<typeof english, "hi"> = {
  "chat.tool.access.accounts_description": "Vesk इन्हें इस चैट में इस्तेमाल कर सकता है।",
  "chat.tool.access.choose_accounts": "खाते चुनें",
  "chat.tool.access.share": "साझा करें",
  "chat.tool.access.shared": "साझा किया गया: {source}",
  "chat.tool.access.status.declined": "आपने इसे अस्वीकार कर दिया।",
  "chat.tool.access.status.expired": "इस अनुरोध की समय-सीमा खत्म हो गई है।",
  "chat.tool.access.status.waiting": "Vesk को अभी आपका जवाब नहीं मिला है।",
  "messages.code_review.caution":
    "जिसके पास यह कोड होगा, वह शायद आपके नाम से साइन इन कर सके। इसे तभी साझा करें जब आपने ही Vesk से यह काम करने को कहा हो।",
  "messages.code_review.failed": "आपका जवाब नहीं पहुँचा। फिर से कोशिश करें।",
  "messages.code_review.label": "पुष्टि कोड की मंज़ूरी",
  "messages.code_review.question": "क्या Vesk यह कोड {host} के लिए इस्तेमाल कर सकता है?",
  "messages.code_review.received": "मिला: {time}",
  "messages.code_review.sender": "{sender} से",
  "messages.code_review.unknown_sender": "अनजान प्रेषक से",
  "messages.code_review.use": "कोड इस्तेमाल करें",
  "thread_settings.access.connections.wallet_title": "तिजोरी",
};
