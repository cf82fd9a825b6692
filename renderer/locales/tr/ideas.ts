/*
 * Supplies the Turkish wording for suggested conversation starters and for links to ideas that
 * can't be opened. The default ideas come as pairs under one key stem: a short label and a longer
 * prompt.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { ideas as english } from "@/renderer/locales/en/ideas";

/**
 * The six default prompts are written in the user's voice, as a request that ends by telling the
 * assistant what to ask back, so "me" and "my" there mean the user. The other sentences address
 * the user as "sen". Mixing the two up would turn a prompt into a question to the user.
 */
export const ideas: TranslationOf<typeof english, "tr"> = {
  "ideas.button": "Fikirler",
  "ideas.default.answer.label": "Bir konuyu enine boyuna düşün",
  "ideas.default.answer.prompt":
    "Bir konuyu enine boyuna düşünmeme yardım et. Bana ne hakkında olduğunu sor.",
  "ideas.default.gift.label": "Hediye bul",
  "ideas.default.gift.prompt": "Hediye bulmama yardım et. Kime alacağımı sor.",
  "ideas.default.learn.label": "Yeni bir şey öğren",
  "ideas.default.learn.prompt": "Bana yeni bir şey öğret. Neyi merak ettiğimi sor.",
  "ideas.default.meals.label": "Bu haftanın akşam yemeklerini planla",
  "ideas.default.meals.prompt": "Bu hafta için akşam yemeklerini planla. Ne yemeyi sevdiğimizi sor.",
  "ideas.default.trip.label": "Gezi planla",
  "ideas.default.trip.prompt": "Gezi planlamama yardım et. Nereye ve ne zaman gideceğimi sor.",
  "ideas.default.write.label": "Birlikte bir şey yazalım",
  "ideas.default.write.prompt": "Bir şey yazmama yardım et. Bana ne için olduğunu sor.",
  "ideas.dismiss": "Bu sohbette fikirleri gizle",
  "ideas.loading": "Fikirler aranıyor…",
  "ideas.refresh": "Başka fikirler",
  "use_case.link.error_title": "Bu fikir açılamadı.",
  "use_case.link.unavailable": "Artık kullanılamıyor olabilir. Tekrar dene veya Vesk’e kendi sözlerinle sor.",
};
