import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { messagesInbox as english } from "@/renderer/locales/en/messages-inbox";

export const messagesInbox: TranslationOf<typeof english, "ru"> = {
  "messages_inbox.automation":
    "Vesk не может отправлять через «Сообщения». Это можно изменить в Системных настройках.",
  "messages_inbox.connect": "Подключи «Сообщения» в настройках, чтобы видеть эти чаты.",
  "messages_inbox.conversation": "Беседа в «Сообщениях»",
  "messages_inbox.draft_unavailable":
    "Твой прежний текст здесь не открывается, поэтому писать в этом чате нельзя.",
  "messages_inbox.enable": "Показ «Сообщений» выключен. Его можно включить в настройках.",
  "messages_inbox.experiments": "Эксперименты",
  "messages_inbox.flag.description": "Переписка из «Сообщений» появится среди твоих чатов.",
  "messages_inbox.flag.title": "«Сообщения» среди чатов",
  "messages_inbox.more_chats": "Ещё из «Сообщений»",
  "messages_inbox.new_chat": "Написать в «Сообщениях»",
  "messages_inbox.not_sent": "«Сообщения» это не отправили. Попробуй ещё раз.",
  "messages_inbox.recipient": "Номер телефона или почта",
  "messages_inbox.recipient_hint": "Только один человек. Для номера из другой страны нужен её код.",
  "messages_inbox.refresh_failed": "Не удалось загрузить новое из «Сообщений».",
  "messages_inbox.title": "Сообщения",
  "messages_inbox.too_long": "Слишком длинно. Уложись в 4000 символов.",
  "messages_inbox.unknown":
    "Возможно, это уже отправлено. Чтобы отправить ещё раз, очисти поле и напиши заново.",
  "sharing.next": "Далее",
};
