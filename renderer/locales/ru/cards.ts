import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cards as english } from "@/renderer/locales/en/cards";

export const cards: TranslationOf<typeof english, "ru"> = {
  "chat.tool.apple_pass.count": {
    zero: "Проходов: {count}",
    one: "{count} пропуск",
    few: "{count} пропуска",
    many: "{count} пропусков",
    other: "{count} пропуска",
  },
  "chat.tool.asked.connect": "Просьба от Vesk (кому: {name}) — подключить {title}",
  "chat.tool.asked.fill": "Просьба от Vesk (кому: {name}) — заполнить {title}",
  "chat.tool.asked.others": "нескольким участникам",
  "chat.tool.asked.share": "Просьба от Vesk (кому: {name}) — открыть доступ: {source}",
  "chat.tool.asked.share_contacts": "Просьба от Vesk (кому: {name}) — поделиться своими контактами",
  "chat.tool.asked.share_location": "Просьба от Vesk (кому: {name}) — поделиться своей геопозицией",
  "chat.tool.asked.share_memory":
    "Просьба от Vesk (кому: {name}) — поделиться сведениями о себе из памяти Vesk",
  "chat.tool.asked.share_wallet": "Просьба от Vesk (кому: {name}) — поделиться чем-то из своего Хранилища",
  "chat.tool.asked.someone": "одному из участников",
  "chat.tool.browser.earlier_steps": {
    zero: "Предыдущих шагов: {count}",
    one: "{count} предыдущий шаг",
    few: "{count} предыдущих шага",
    many: "{count} предыдущих шагов",
    other: "{count} предыдущего шага",
  },
  "chat.tool.awaited": "Решает {name}",
  "chat.tool.changed": "После прочтения здесь что-то изменилось. Проверь ещё раз.",
  "chat.tool.chosen": "Твой выбор",
  "chat.tool.send.failed": "Не отправлено",
  "chat.tool.send.sending": "Отправка…",
  "chat.tool.send.sent": "Отправлено",
  "chat.tool.send.unknown": "Возможно, отправлено",
  "chat.tool.steps_done": {
    zero: "Выполнено шагов: {count}",
    one: "Выполнен {count} шаг",
    few: "Выполнено {count} шага",
    many: "Выполнено {count} шагов",
    other: "Выполнено {count} шага",
  },
};
