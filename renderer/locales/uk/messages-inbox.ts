import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { messagesInbox as english } from "@/renderer/locales/en/messages-inbox";

export const messagesInbox: TranslationOf<typeof english, "uk"> = {
  "messages_inbox.automation":
    "Vesk не має дозволу надсилати через «Повідомлення». Це можна змінити в Системних параметрах.",
  "messages_inbox.connect": "Підключи «Повідомлення» в налаштуваннях, щоб бачити ці чати.",
  "messages_inbox.conversation": "Чат із застосунку «Повідомлення»",
  "messages_inbox.draft_unavailable":
    "Не вдається відкрити те, що тут було написано, тож писати в цьому чаті зараз не можна.",
  "messages_inbox.enable": "Чати із застосунку «Повідомлення» вимкнено. Їх можна ввімкнути в налаштуваннях.",
  "messages_inbox.experiments": "Експерименти",
  "messages_inbox.flag.description": "Твої текстові повідомлення з’являються серед чатів.",
  "messages_inbox.flag.title": "Чати із застосунку «Повідомлення»",
  "messages_inbox.more_chats": "Більше з «Повідомлень»",
  "messages_inbox.new_chat": "Нове текстове повідомлення",
  "messages_inbox.not_sent": "Застосунок «Повідомлення» цього не надіслав. Спробуй ще раз.",
  "messages_inbox.recipient": "Номер телефону або електронна пошта",
  "messages_inbox.recipient_hint": "Лише однієї особи. Для закордонного номера потрібен код країни.",
  "messages_inbox.refresh_failed": "Не вдалося завантажити нове із застосунку «Повідомлення».",
  "messages_inbox.title": "Повідомлення",
  "messages_inbox.too_long": "Текст задовгий. Можна до 4000 символів.",
  "messages_inbox.unknown": "Можливо, це вже надіслано. Щоб надіслати знову, очисть поле й напиши ще раз.",
  "sharing.next": "Далі",
};
