/*
 * Lists the Bengali starter ideas offered in a chat, together with the texts for loading, hiding
 * and refreshing them.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { ideas as english } from "@/renderer/locales/en/ideas";

/**
 * Default ideas come in pairs: "label" is a short noun phrase to display, "prompt" is the request
 * in the user's voice to Vesk, with familiar verb forms. Every prompt ends by telling Vesk to ask
 * for the missing detail, such as whom the gift is for; without that, Vesk would have only a vague
 * request to work from.
 */
export const ideas: TranslationOf<typeof english, "bn"> = {
  "ideas.button": "আইডিয়া",
  "ideas.default.answer.label": "কিছু একটা ভেবে দেখা",
  "ideas.default.answer.prompt": "একটা বিষয় ভেবে দেখতে আমাকে সাহায্য করো। বিষয়টা কী, জিজ্ঞেস করো।",
  "ideas.default.gift.label": "উপহার খোঁজা",
  "ideas.default.gift.prompt": "একটা উপহার খুঁজতে আমাকে সাহায্য করো। কার জন্য, জিজ্ঞেস করো।",
  "ideas.default.learn.label": "নতুন কিছু শেখা",
  "ideas.default.learn.prompt": "আমাকে নতুন কিছু শেখাও। কী জানতে চাই, জিজ্ঞেস করো।",
  "ideas.default.meals.label": "এই সপ্তাহের রাতের খাবারের পরিকল্পনা",
  "ideas.default.meals.prompt": "এই সপ্তাহের রাতের খাবারের পরিকল্পনা করো। আমরা কী খেতে ভালোবাসি, জিজ্ঞেস করো।",
  "ideas.default.trip.label": "বেড়ানোর পরিকল্পনা",
  "ideas.default.trip.prompt": "বেড়ানোর পরিকল্পনা করতে আমাকে সাহায্য করো। কোথায় আর কখন, জিজ্ঞেস করো।",
  "ideas.default.write.label": "একসঙ্গে কিছু লেখা",
  "ideas.default.write.prompt": "কিছু একটা লিখতে আমাকে সাহায্য করো। কীসের জন্য, জিজ্ঞেস করো।",
  "ideas.dismiss": "এই চ্যাটে আইডিয়া লুকান",
  "ideas.loading": "আইডিয়া খোঁজা হচ্ছে…",
  "ideas.refresh": "আরও আইডিয়া",
  "use_case.link.error_title": "ওই আইডিয়াটি খোলা যায়নি।",
  "use_case.link.unavailable": "সেটি হয়তো আর পাওয়া যাচ্ছে না। আবার চেষ্টা করুন, অথবা নিজের ভাষায় Vesk-কে বলুন।",
};
