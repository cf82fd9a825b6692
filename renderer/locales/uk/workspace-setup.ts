import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { workspaceSetup as english } from "@/renderer/locales/en/workspace-setup";

export const workspaceSetup: TranslationOf<typeof english, "uk"> = {
  "workspace.invitation.joined": "Ти тепер у робочому просторі",
  "workspace.invitation.open_failed": "Не вдалося відкрити робочий простір. Спробуй ще раз.",
  "workspace.new.create_failed":
    "Робочий простір не створено. Перевір його назву, свою пошту й з’єднання і спробуй ще раз.",
  "workspace.new.email_detail":
    "Vesk надсилає листи з цієї адреси, якщо не вибрати іншу. Це може бути підключена поштова скринька, а додати ще можна в розділі «Підключення».",
  "workspace.new.email_title": "Якою поштою ти користуєшся для роботи?",
  "workspace.new.name_placeholder": "Твоя компанія або команда",
  "workspace.new.name_title": "Назви свій робочий простір",
  "workspace.new.picture_save_failed": "Зображення не збережено. Спробуй ще раз.",
  "workspace.new.picture_unusable": "Це зображення не підходить. Вибери інше.",
  "workspace.new.sender_unavailable":
    "Робочий простір готовий, але стандартного відправника поки призначити не можна.",
  "workspace.onboarding.tools.done": "Відкрити робочий простір",
  "workspace.onboarding.tools.stay": "Підключене тут залишається в робочому просторі {name}.",
  "workspace.onboarding.tools.title": "Підключи свої робочі інструменти",
  "workspace.setup.cancel": "Припинити налаштування",
  "workspace.setup.catalog.failed": "Не вдалося завантажити інші підключення.",
  "workspace.setup.code.title": "Vesk Code",
  "workspace.setup.connectors": "Підключення",
  "workspace.setup.defaults_step.detail":
    "Нові чати в робочому просторі {name} починаються з цими налаштуваннями. Кожен може змінити їх у кожному чаті.",
  "workspace.setup.defaults_step.save_failed": "Налаштування не збережено. Спробуй ще раз.",
  "workspace.setup.defaults_step.title": "Що Vesk може використовувати в чатах?",
  "workspace.setup.memory": "Пам’ять Vesk",
  "workspace.setup.memory.description":
    "Що Vesk пам’ятає про робочий простір для всіх його учасників. Твоя особиста пам’ять залишається твоєю.",
  "workspace.setup.models.coding": "Модель для коду",
  "workspace.setup.models.coding_detail": "Для перевірки коду й пул-реквестів",
  "workspace.setup.people.detail": "Запроси людей за ім’ям користувача або поділися своїм посиланням.",
  "workspace.setup.resume.failed": "Не вдалося завантажити твій робочий простір. Спробуй ще раз.",
  "workspace.setup.review.connect": "Завершити й підключити облікові записи",
  "workspace.setup.review.minimal": "Стандартно доступу немає",
  "workspace.setup.review.nobody": "Поки нікого",
  "workspace.setup.review.none": "Поки немає",
  "workspace.setup.review.open": "Відкрити робочий простір",
  "workspace.setup.review.people": "Запрошені люди",
  "workspace.setup.review.personalized": "Стандартно доступ частковий",
  "workspace.setup.review.preview": "Вибрані інструменти",
  "workspace.setup.review.sharing": "Особисті дані",
  "workspace.setup.review.title": "Перевір робочий простір {name}",
  "workspace.setup.review.tools": "Інструменти",
  "workspace.setup.review.tools_chosen": {
    zero: "Вибрано: {count}",
    one: "Вибрано {count}",
    few: "Вибрано {count}",
    many: "Вибрано {count}",
    other: "Вибрано {count}",
  },
  "workspace.setup.stop.cancel": "Продовжити налаштування",
  "workspace.setup.stop.confirm": "Припинити налаштування",
  "workspace.setup.stop.description":
    "Робочий простір {name} уже створено. Ти можеш завершити його налаштування в налаштуваннях робочого простору.",
  "workspace.setup.stop.title": "Припинити налаштування {name}?",
  "workspace.setup.tools.enabled": "Вибрано: {names}",
  "workspace.setup.vesk.title": "Що тут може Vesk?",
};
