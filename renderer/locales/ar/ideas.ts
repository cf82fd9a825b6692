/*
 * Gives the Arabic text for suggested conversation starters and for links that open an idea. Each
 * default idea is a pair of keys, a label and a prompt, sharing the same middle segment.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { ideas as english } from "@/renderer/locales/en/ideas";

/**
 * Edit label and prompt together: the label names the activity, while the prompt is worded as the
 * user speaking to Vesk and asks it to put a question back. For gift, the label is "اختيار هدية"
 * and the prompt ends by asking who it is for.
 */
export const ideas: TranslationOf<typeof english, "ar"> = {
  "ideas.button": "أفكار",
  "ideas.default.answer.label": "التفكير في أمر ما",
  "ideas.default.answer.prompt": "ساعدني في التفكير في أمر ما. اسألني عنه.",
  "ideas.default.gift.label": "اختيار هدية",
  "ideas.default.gift.prompt": "ساعدني في اختيار هدية. اسألني لمن هي.",
  "ideas.default.learn.label": "تعلّم شيء جديد",
  "ideas.default.learn.prompt": "علّمني شيئًا جديدًا. اسألني عما يثير فضولي.",
  "ideas.default.meals.label": "تخطيط وجبات العشاء لهذا الأسبوع",
  "ideas.default.meals.prompt": "خطّط وجبات العشاء لهذا الأسبوع. اسألني عما نحب أن نأكله.",
  "ideas.default.trip.label": "التخطيط لرحلة",
  "ideas.default.trip.prompt": "ساعدني في التخطيط لرحلة. اسألني إلى أين ومتى.",
  "ideas.default.write.label": "كتابة شيء معًا",
  "ideas.default.write.prompt": "ساعدني في كتابة شيء. اسألني عن الغرض منه.",
  "ideas.dismiss": "إخفاء الأفكار في هذه المحادثة",
  "ideas.loading": "جارٍ البحث عن أفكار…",
  "ideas.refresh": "أفكار أخرى",
  "use_case.link.error_title": "تعذّر فتح هذه الفكرة.",
  "use_case.link.unavailable": "ربما لم تعد متاحة. حاول مجددًا، أو اسأل Vesk بكلماتك.",
};
