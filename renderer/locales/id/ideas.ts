/*
 * Offers Indonesian starter ideas for a chat, with texts for loading, refreshing and hiding them
 * and for an idea link that can't be opened.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { ideas as english } from "@/renderer/locales/en/ideas";

/**
 * The default ideas come in pairs: a short label and a longer prompt in the user's voice. Each
 * prompt ends by telling the assistant to ask a follow-up question, so it works without further
 * details. The meals prompt uses "kami", the "we" that excludes the listener, because the
 * assistant is not eating.
 */
export const ideas: TranslationOf<typeof english, "id"> = {
  "ideas.button": "Ide",
  "ideas.default.answer.label": "Pikirkan sesuatu bersama",
  "ideas.default.answer.prompt": "Bantu aku memikirkan sesuatu. Tanyakan soal apa.",
  "ideas.default.gift.label": "Cari hadiah",
  "ideas.default.gift.prompt": "Bantu aku mencari hadiah. Tanyakan untuk siapa.",
  "ideas.default.learn.label": "Pelajari hal baru",
  "ideas.default.learn.prompt": "Ajari aku hal baru. Tanyakan apa yang membuatku penasaran.",
  "ideas.default.meals.label": "Rencanakan makan malam minggu ini",
  "ideas.default.meals.prompt": "Rencanakan makan malam untuk minggu ini. Tanyakan apa yang kami suka makan.",
  "ideas.default.trip.label": "Rencanakan perjalanan",
  "ideas.default.trip.prompt": "Bantu aku merencanakan perjalanan. Tanyakan ke mana dan kapan.",
  "ideas.default.write.label": "Tulis sesuatu bersama",
  "ideas.default.write.prompt": "Bantu aku menulis sesuatu. Tanyakan untuk apa.",
  "ideas.dismiss": "Sembunyikan ide di obrolan ini",
  "ideas.loading": "Mencari ide…",
  "ideas.refresh": "Ide lainnya",
  "use_case.link.error_title": "Tidak bisa membuka ide itu.",
  "use_case.link.unavailable":
    "Mungkin ide ini sudah tidak tersedia. Coba lagi, atau minta kepada Vesk dengan kata-katamu sendiri.",
};
