/*
 * Offers conversation ideas in Hindi: six default ones, the wording for loading, refreshing and
 * hiding them, and the messages for an idea that cannot be opened. Each default idea pairs a label
 * with a prompt.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { ideas as english } from "@/renderer/locales/en/ideas";

/**
 * Labels are short invitations addressed to the user, while prompts speak as the user and tell the
 * assistant to ask for the missing detail, such as who the gift is for. A prompt therefore makes
 * sense exactly as it stands. Keep a label and its prompt on the same topic.
 */
export const ideas: TranslationOf<typeof english, "hi"> = {
  "ideas.button": "आइडिया",
  "ideas.default.answer.label": "किसी बात पर अच्छे से सोचें",
  "ideas.default.answer.prompt": "किसी बात पर अच्छे से सोचने में मेरी मदद करें। मुझसे पूछें कि बात क्या है।",
  "ideas.default.gift.label": "तोहफ़ा ढूँढें",
  "ideas.default.gift.prompt": "तोहफ़ा ढूँढने में मेरी मदद करें। मुझसे पूछें कि यह किसके लिए है।",
  "ideas.default.learn.label": "कुछ नया सीखें",
  "ideas.default.learn.prompt": "मुझे कुछ नया सिखाएँ। मुझसे पूछें कि मुझे क्या जानने का मन है।",
  "ideas.default.meals.label": "इस हफ़्ते के खाने की योजना बनाएँ",
  "ideas.default.meals.prompt": "इस हफ़्ते रात के खाने की योजना बना दें। मुझसे पूछें कि हमें क्या पसंद है।",
  "ideas.default.trip.label": "यात्रा की योजना बनाएँ",
  "ideas.default.trip.prompt": "यात्रा की योजना बनाने में मेरी मदद करें। मुझसे पूछें कि कहाँ और कब जाना है।",
  "ideas.default.write.label": "साथ मिलकर कुछ लिखें",
  "ideas.default.write.prompt": "कुछ लिखने में मेरी मदद करें। मुझसे पूछें कि यह किस लिए है।",
  "ideas.dismiss": "इस चैट में आइडिया छिपाएँ",
  "ideas.loading": "आइडिया ढूँढे जा रहे हैं…",
  "ideas.refresh": "और आइडिया",
  "use_case.link.error_title": "वह आइडिया नहीं खुल सका।",
  "use_case.link.unavailable": "हो सकता है कि वह अब उपलब्ध न हो। फिर से कोशिश करें, या Vesk से अपने शब्दों में पूछें।",
};
