import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { transcript as english } from "@/renderer/locales/en/transcript";

export const transcript: TranslationOf<typeof english, "uk"> = {
  "chat.history.failed": "Не вдалося завантажити повідомлення. Спробуй ще раз.",
  "chat.text.code": "Код",
  "chat.text.done": "Виконано: ",
  "chat.text.table": "Таблиця",
  "chat.text.to_do": "Зробити: ",
  "chat.transcript.announce.attachment": "{name} надсилає вкладення",
  "chat.transcript.announce.message": "{name}: {text}",
  "chat.transcript.label": "Повідомлення",
  "chat.transcript.open_latest": "Перейти до останніх повідомлень",
  "chat.transcript.scroll_to_newest": "Прокрутити до найновішого повідомлення",
  "chat.unsupported.title": "Це повідомлення не можна показати",
};
