/*
 * Carries the Russian text for creating a workspace and setting it up: naming it, choosing a work
 * email and picture, picking tools, setting chat defaults, inviting people and checking the
 * result. It also covers joining by invitation and leaving setup early. Several steps have their
 * own failure text, and these say what did not happen, such as settings not being saved, before
 * suggesting another try. Names go into {name} uninflected, after "в" or after a noun or verb.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { workspaceSetup as english } from "@/renderer/locales/en/workspace-setup";

/**
 * In the stop dialog, cancel means "Продолжить настройку" and confirm means "Прекратить
 * настройку"; swapping them would reverse what the buttons promise. The description there says the
 * workspace already exists and can be finished in its settings, so stopping must not read as
 * deletion. The chosen-tools count uses one text for all five forms, since the number follows a
 * colon and no noun has to agree: 1 gives "Выбрано: 1" and 0 gives "Выбрано: 0". A similar label
 * takes {names} instead, a list and not a number.
 */
export const workspaceSetup: TranslationOf<typeof english, "ru"> = {
  "workspace.invitation.joined": "Ты теперь участник",
  "workspace.invitation.open_failed": "Не удалось открыть рабочее пространство. Попробуй ещё раз.",
  "workspace.new.create_failed":
    "Рабочее пространство не создано. Проверь его название, свою почту и интернет, а затем попробуй ещё раз.",
  "workspace.new.email_detail":
    "Vesk отправляет письма с этого адреса, если не выбрать другой. Это может быть уже подключённая почта, а добавить новую можно в разделе «Подключения».",
  "workspace.new.email_title": "Какая у тебя рабочая почта?",
  "workspace.new.name_placeholder": "Твоя компания или команда",
  "workspace.new.name_title": "Назови своё рабочее пространство",
  "workspace.new.picture_save_failed": "Изображение не сохранено. Попробуй ещё раз.",
  "workspace.new.picture_unusable": "Это изображение не подходит. Выбери другое.",
  "workspace.new.sender_unavailable":
    "Рабочее пространство готово, но задать для него адрес отправителя пока нельзя.",
  "workspace.onboarding.tools.done": "Открыть рабочее пространство",
  "workspace.onboarding.tools.stay": "Всё, что ты подключишь здесь, останется в {name}.",
  "workspace.onboarding.tools.title": "Подключи рабочие инструменты",
  "workspace.setup.cancel": "Прекратить настройку",
  "workspace.setup.catalog.failed": "Не удалось загрузить другие подключения.",
  "workspace.setup.code.title": "Vesk Code",
  "workspace.setup.connectors": "Подключения",
  "workspace.setup.defaults_step.detail":
    "Новые чаты в {name} начинаются с этих настроек. Каждый может изменить их в любом чате.",
  "workspace.setup.defaults_step.save_failed": "Настройки не сохранены. Попробуй ещё раз.",
  "workspace.setup.defaults_step.title": "Что Vesk может использовать в чатах?",
  "workspace.setup.memory": "Память Vesk",
  "workspace.setup.memory.description":
    "То, что Vesk помнит о рабочем пространстве, — для всех его участников. Твоя личная память остаётся твоей.",
  "workspace.setup.models.coding": "Модель для кода",
  "workspace.setup.models.coding_detail": "Для проверки кода и пул-реквестов",
  "workspace.setup.people.detail": "Пригласи людей по имени пользователя или поделись ссылкой.",
  "workspace.setup.resume.failed": "Не удалось загрузить рабочее пространство. Попробуй ещё раз.",
  "workspace.setup.review.connect": "Завершить и подключить аккаунты",
  "workspace.setup.review.minimal": "По умолчанию данные не открыты",
  "workspace.setup.review.nobody": "Пока никого",
  "workspace.setup.review.none": "Пока нет",
  "workspace.setup.review.open": "Открыть рабочее пространство",
  "workspace.setup.review.people": "Приглашённые люди",
  "workspace.setup.review.personalized": "По умолчанию открыта часть данных",
  "workspace.setup.review.preview": "Выбранные инструменты",
  "workspace.setup.review.sharing": "Личные данные",
  "workspace.setup.review.title": "Проверь {name}",
  "workspace.setup.review.tools": "Инструменты",
  "workspace.setup.review.tools_chosen": {
    zero: "Выбрано: {count}",
    one: "Выбрано: {count}",
    few: "Выбрано: {count}",
    many: "Выбрано: {count}",
    other: "Выбрано: {count}",
  },
  "workspace.setup.stop.cancel": "Продолжить настройку",
  "workspace.setup.stop.confirm": "Прекратить настройку",
  "workspace.setup.stop.description":
    "Рабочее пространство {name} уже создано. Закончить можно в его настройках.",
  "workspace.setup.stop.title": "Прекратить настройку {name}?",
  "workspace.setup.tools.enabled": "Выбрано: {names}",
  "workspace.setup.vesk.title": "Что здесь может Vesk?",
};
