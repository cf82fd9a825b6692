/*
 * Provides the Bulgarian text of the quick message window, from picking a chat to the hints shown
 * when sending isn't possible yet.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { capture as english } from "@/renderer/locales/en/capture";

/**
 * The {keys} placeholder sits mid-sentence, so its value must read as a key name.
 */
export const capture: TranslationOf<typeof english, "bg"> = {
  "capture.archived": "Този чат е архивиран",
  "capture.destination": "Изпращане до",
  "capture.destination_named": "Изпращане до {chat}",
  "capture.label": "Бързо съобщение",
  "capture.no_matches": "Няма намерени чатове",
  "capture.open_vesk": "Отваряне на Vesk",
  "capture.placeholder": "Напишете нещо или натиснете {keys}, за да изберете чат",
  "capture.search": "Търсене на чатове",
  "capture.setup": "Завършете настройването на Vesk и ще можете да му пишете от всяко приложение.",
};
