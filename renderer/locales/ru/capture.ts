import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { capture as english } from "@/renderer/locales/en/capture";

export const capture: TranslationOf<typeof english, "ru"> = {
  "capture.archived": "Этот чат в архиве",
  "capture.destination": "Куда отправить",
  "capture.destination_named": "Отправить в чат «{chat}»",
  "capture.label": "Быстрое сообщение",
  "capture.no_matches": "Чаты не найдены",
  "capture.open_vesk": "Открыть Vesk",
  "capture.placeholder": "Напиши что-нибудь или нажми {keys}, чтобы выбрать чат",
  "capture.search": "Поиск чатов",
  "capture.setup": "Закончи настройку Vesk, и ему можно будет писать из любого приложения.",
};
