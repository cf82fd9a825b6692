/*
 * Holds the Bulgarian wording for blocking, unblocking and reporting people, groups and messages.
 * It is a flat map from key to text, typed against the English object, which is imported for its
 * type only, so this import adds no English text at run time. Texts in braces such as {name} and
 * {reason} are slots whose names must stay untranslated.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { moderation as english } from "@/renderer/locales/en/moderation";

/**
 * Some texts lean on one another. Both suggestion titles say "и" (also), so they read right only
 * after an earlier step such as a block, and "в нея" in the leave message points back to the group
 * named in its title. The report subjects are whole phrases because the demonstrative follows
 * gender: "тази група", "този човек", "това видео".
 */
export const moderation: TranslationOf<typeof english, "bg"> = {
  "moderation.action.report": "Изпращане на сигнала",
  "moderation.block.confirmation": "Да се блокира ли {name}?",
  "moderation.block.failure": "Този човек не можа да се блокира. Опитайте отново.",
  "moderation.block.message":
    "Вие и {name} няма да можете да си пишете. Можете да отмените блокирането, когато поискате.",
  "moderation.composer.blocked": "Блокирахте {name}.",
  "moderation.composer.unavailable": "Не можете да пишете в този чат.",
  "moderation.details.title": "Какво се случи?",
  "moderation.leave_suggestion.message": "Вече няма да виждате съобщенията в нея.",
  "moderation.leave_suggestion.title": "Напускане и на тази група?",
  "moderation.report.confirmation": "Избрахте „{reason}“.",
  "moderation.report.group_unavailable": "Тази група вече я няма.",
  "moderation.report.loading": "Причините се зареждат",
  "moderation.report.message_note": "Който разгледа сигнала, ще види това съобщение.",
  "moderation.report.subject.group_chat": "Сигнал за тази група",
  "moderation.report.subject.image": "Сигнал за това изображение",
  "moderation.report.subject.message": "Сигнал за това съобщение",
  "moderation.report.subject.user": "Сигнал за този човек",
  "moderation.report.subject.video": "Сигнал за това видео",
  "moderation.report.submit": "Да се изпрати ли този сигнал?",
  "moderation.report_suggestion.message": "Ако нещо в поведението на {name} не е наред, кажете ни.",
  "moderation.report_suggestion.title": "Да се подаде ли сигнал и за {name}?",
  "moderation.success.desc": "Благодарим ви. Ще разгледаме сигнала.",
  "moderation.success.title": "Сигналът е изпратен",
  "moderation.unblock.failure": "Блокирането на този човек не можа да се отмени. Опитайте отново.",
  "moderation.unblock.success": "Блокирането е отменено",
  "public_profile.block": "Блокиране",
  "public_profile.report": "Подаване на сигнал",
  "public_profile.unblock": "Отмяна на блокирането",
};
