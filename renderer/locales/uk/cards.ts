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
  "chat.tool.asked.connect": "Vesk просить підключити {title} ({name})",
  "chat.tool.asked.fill": "Vesk просить заповнити «{title}» ({name})",
  "chat.tool.asked.others": "кілька учасників",
  "chat.tool.asked.share": "Vesk просить надати доступ: {source} ({name})",
  "chat.tool.asked.share_contacts": "Vesk просить поділитися контактами ({name})",
  "chat.tool.asked.share_location": "Vesk просить поділитися геопозицією ({name})",
  "chat.tool.asked.share_memory": "Vesk просить поділитися особистою пам’яттю ({name})",
  "chat.tool.asked.share_wallet": "Vesk просить поділитися чимось зі сховища ({name})",
  "chat.tool.asked.someone": "хтось з учасників",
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
