/*
 * Provides Malay conversation starters together with the texts for loading, replacing, hiding and
 * opening them. A default idea is a pair: a short label to choose by, and a prompt phrased as the
 * user's own request. The two halves are joined by the middle part of their keys, such as "gift"
 * or "trip", so they should be edited together.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { ideas as english } from "@/renderer/locales/en/ideas";

/**
 * Prompts speak in the first person and end by telling the assistant what to ask, because the
 * label alone lacks the details: the trip prompt asks for where and when. Dropping that last
 * sentence would leave a request with nothing to act on.
 */
export const ideas: TranslationOf<typeof english, "ms"> = {
  "ideas.button": "Idea",
  "ideas.default.answer.label": "Fikirkan sesuatu",
  "ideas.default.answer.prompt": "Bantu saya memikirkan sesuatu. Tanya saya tentang apa.",
  "ideas.default.gift.label": "Cari hadiah",
  "ideas.default.gift.prompt": "Bantu saya mencari hadiah. Tanya saya untuk siapa.",
  "ideas.default.learn.label": "Pelajari sesuatu yang baharu",
  "ideas.default.learn.prompt": "Ajar saya sesuatu yang baharu. Tanya saya apa yang saya ingin tahu.",
  "ideas.default.meals.label": "Rancang makan malam minggu ini",
  "ideas.default.meals.prompt":
    "Rancangkan makan malam untuk minggu ini. Tanya saya apa yang kami suka makan.",
  "ideas.default.trip.label": "Rancang perjalanan",
  "ideas.default.trip.prompt": "Bantu saya merancang perjalanan. Tanya saya ke mana dan bila.",
  "ideas.default.write.label": "Tulis sesuatu bersama-sama",
  "ideas.default.write.prompt": "Bantu saya menulis sesuatu. Tanya saya untuk apa.",
  "ideas.dismiss": "Sembunyikan idea dalam sembang ini",
  "ideas.loading": "Mencari idea…",
  "ideas.refresh": "Idea lain",
  "use_case.link.error_title": "Tidak dapat membuka idea itu.",
  "use_case.link.unavailable":
    "Idea itu mungkin tidak lagi tersedia. Sila cuba lagi, atau minta daripada Vesk dengan kata-kata anda sendiri.",
};
