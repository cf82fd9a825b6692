import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cards as english } from "@/renderer/locales/en/cards";

export const cards: TranslationOf<typeof english, "uk"> = {
  "chat.tool.apple_pass.count": {
    zero: "Проходів: {count}",
    one: "{count} перепустка",
    few: "{count} перепустки",
    many: "{count} перепусток",
    other: "{count} перепустки",
  },
  "chat.tool.asked.connect": "Прохання від Vesk (кому: {name}) — підключити {title}",
  "chat.tool.asked.fill": "Прохання від Vesk (кому: {name}) — заповнити «{title}»",
  "chat.tool.asked.others": "кільком учасникам",
  "chat.tool.asked.share": "Прохання від Vesk (кому: {name}) — надати доступ: {source}",
  "chat.tool.asked.share_contacts": "Прохання від Vesk (кому: {name}) — поділитися своїми контактами",
  "chat.tool.asked.share_location": "Прохання від Vesk (кому: {name}) — поділитися своєю геопозицією",
  "chat.tool.asked.share_memory":
    "Прохання від Vesk (кому: {name}) — поділитися відомостями про себе з пам’яті Vesk",
  "chat.tool.asked.share_wallet": "Прохання від Vesk (кому: {name}) — поділитися чимось зі свого сховища",
  "chat.tool.asked.someone": "одному з учасників",
  "chat.tool.browser.earlier_steps": {
    zero: "Попередніх кроків: {count}",
    one: "{count} попередній крок",
    few: "{count} попередні кроки",
    many: "{count} попередніх кроків",
    other: "{count} попереднього кроку",
  },
  "chat.tool.awaited": "Вирішує {name}",
  "chat.tool.changed": "Після прочитання тут щось змінилося. Перевір ще раз.",
  "chat.tool.chosen": "Твій вибір",
  "chat.tool.send.failed": "Не надіслано",
  "chat.tool.send.sending": "Надсилання…",
  "chat.tool.send.sent": "Надіслано",
  "chat.tool.send.unknown": "Можливо, надіслано",
  "chat.tool.steps_done": {
    zero: "Виконано кроків: {count}",
    one: "Виконано {count} крок",
    few: "Виконано {count} кроки",
    many: "Виконано {count} кроків",
    other: "Виконано {count} кроку",
  },
};
