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
  "chat.tool.asked.connect": "Просьба от Vesk — подключить {title}. Кому: {name}",
  "chat.tool.asked.fill": "Просьба от Vesk — заполнить {title}. Кому: {name}",
  "chat.tool.asked.others": "нескольким участникам",
  "chat.tool.asked.share": "Просьба от Vesk — открыть доступ: {source}. Кому: {name}",
  "chat.tool.asked.share_contacts": "Просьба от Vesk — поделиться контактами. Кому: {name}",
  "chat.tool.asked.share_location": "Просьба от Vesk — поделиться геопозицией. Кому: {name}",
  "chat.tool.asked.share_memory":
    "Просьба от Vesk — поделиться тем, что он помнит об этом человеке. Кому: {name}",
  "chat.tool.asked.share_wallet": "Просьба от Vesk — поделиться чем-то из своего Хранилища. Кому: {name}",
  "chat.tool.asked.someone": "одному из участников",
  "chat.tool.browser.earlier_steps": {
    zero: "Предыдущих шагов: {count}",
    one: "{count} предыдущий шаг",
    few: "{count} предыдущих шага",
    many: "{count} предыдущих шагов",
    other: "{count} предыдущего шага",
  },
  "chat.tool.steps_done": {
    zero: "Выполнено шагов: {count}",
    one: "Выполнен {count} шаг",
    few: "Выполнено {count} шага",
    many: "Выполнено {count} шагов",
    other: "Выполнено {count} шага",
  },
};
