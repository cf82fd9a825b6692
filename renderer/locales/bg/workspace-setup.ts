/*
 * Holds the Bulgarian wording for creating a workspace and setting it up: naming it, choosing an
 * email, connecting tools, setting chat defaults, inviting people and checking the result. Most
 * entries are fixed strings; the count of chosen tools has plural forms. Where a workspace name
 * appears inside a sentence it often follows "пространството", so that noun carries the grammar
 * and {name} can stay unchanged.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { workspaceSetup as english } from "@/renderer/locales/en/workspace-setup";

/**
 * The stop dialog is easy to swap by mistake: its cancel entry means going on with the setup,
 * while its confirm entry abandons it. By then the workspace already exists, which is why the
 * description points to its settings for finishing later. Likewise, the unavailable sender message
 * reports a workspace that is ready, not a failed creation. For chosen tools, 0 gives "0 избрани",
 * 1 gives "1 избран" and 5 gives "5 избрани". „Интеграции“ in the email text repeats the
 * connectors label, so rename both together.
 */
export const workspaceSetup: TranslationOf<typeof english, "bg"> = {
  "workspace.invitation.joined": "Присъединихте се",
  "workspace.invitation.open_failed": "Работното пространство не можа да се отвори. Опитайте отново.",
  "workspace.new.create_failed":
    "Работното ви пространство не е създадено. Проверете името му, имейла и интернет връзката си и опитайте отново.",
  "workspace.new.email_detail":
    "Vesk изпраща от този адрес, освен ако не изберете друг. Може да е поща, която сте свързали, а други можете да добавите в „Интеграции“.",
  "workspace.new.email_title": "Кой имейл ползвате за работа?",
  "workspace.new.name_placeholder": "Вашата фирма или екип",
  "workspace.new.name_title": "Дайте име на работното пространство",
  "workspace.new.picture_save_failed": "Изображението не е запазено. Опитайте отново.",
  "workspace.new.picture_unusable": "Това изображение не може да се използва. Изберете друго.",
  "workspace.new.sender_unavailable":
    "Работното ви пространство е готово, но още не може да има подател по подразбиране.",
  "workspace.onboarding.tools.done": "Отваряне на работното пространство",
  "workspace.onboarding.tools.stay": "Каквото свържете тук, остава в пространството {name}.",
  "workspace.onboarding.tools.title": "Свържете инструментите си за работа",
  "workspace.setup.cancel": "Отказ от настройването",
  "workspace.setup.catalog.failed": "Останалите интеграции не се заредиха.",
  "workspace.setup.code.title": "Vesk Code",
  "workspace.setup.connectors": "Интеграции",
  "workspace.setup.defaults_step.detail":
    "Новите чатове в пространството {name} започват с тези настройки. Всеки може да ги промени във всеки чат.",
  "workspace.setup.defaults_step.save_failed": "Настройките не са запазени. Опитайте отново.",
  "workspace.setup.defaults_step.title": "Какво може да ползва Vesk в чатовете?",
  "workspace.setup.memory": "Паметта на Vesk",
  "workspace.setup.memory.description":
    "Каквото Vesk помни за работното пространство, за всички участници в него. Личната ви памет си остава ваша.",
  "workspace.setup.models.coding": "Модел за програмиране",
  "workspace.setup.models.coding_detail": "За прегледи на код и pull request-и",
  "workspace.setup.people.detail": "Поканете хора по потребителско име или споделете връзката си.",
  "workspace.setup.resume.failed": "Работното ви пространство не се зареди. Опитайте отново.",
  "workspace.setup.review.connect": "Завършване и свързване на акаунти",
  "workspace.setup.review.minimal": "По подразбиране нищо не се споделя",
  "workspace.setup.review.nobody": "Още никой",
  "workspace.setup.review.none": "Още няма",
  "workspace.setup.review.open": "Отваряне на работното пространство",
  "workspace.setup.review.people": "Поканени хора",
  "workspace.setup.review.personalized": "По подразбиране се споделят някои неща",
  "workspace.setup.review.preview": "Избрани инструменти",
  "workspace.setup.review.sharing": "Лични данни",
  "workspace.setup.review.title": "Преглед на {name}",
  "workspace.setup.review.tools": "Инструменти",
  "workspace.setup.review.tools_chosen": {
    zero: "{count} избрани",
    one: "{count} избран",
    other: "{count} избрани",
  },
  "workspace.setup.stop.cancel": "Продължаване на настройването",
  "workspace.setup.stop.confirm": "Отказ от настройването",
  "workspace.setup.stop.description":
    "Пространството {name} вече е създадено. Можете да довършите настройването в неговите настройки.",
  "workspace.setup.stop.title": "Отказ от настройването на {name}?",
  "workspace.setup.tools.enabled": "Избрани: {names}",
  "workspace.setup.vesk.title": "Какво може да прави Vesk тук?",
};
