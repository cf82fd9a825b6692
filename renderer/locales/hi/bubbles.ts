/*
 * Words the states around a chat message in Hindi: delivery, editing, retrying and who is typing.
 * The typing lines run from nobody named, through one and two people, to many.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { bubbles as english } from "@/renderer/locales/en/bubbles";

/**
 * In chat.typing.many, {count} is the number of people besides {name}, so 2 reads as the name and
 * 2 others. The zero form drops {count} and matches the one-person line.
 */
export const bubbles: TranslationOf<typeof english, "hi"> = {
  "chat.message.action.retry": "फिर से कोशिश करें",
  "chat.message.action.take_back": "संपादित करें",
  "chat.message.edited": "संपादित",
  "chat.message.failed": "डिलीवर नहीं हुआ",
  "chat.message.receipt.read": "पढ़ा गया",
  "chat.message.receipt.sent": "भेजा गया",
  "chat.message.sending": "भेजा जा रहा है…",
  "chat.message.waiting_for_network": "नेटवर्क का इंतज़ार है…",
  "chat.tool.activity.title.working": "काम हो रहा है",
  "chat.typing.agent": "{name}: {activity}",
  "chat.typing.many": {
    zero: "{name} टाइप कर रहे हैं",
    one: "{name} और {count} अन्य टाइप कर रहे हैं",
    other: "{name} और {count} अन्य टाइप कर रहे हैं",
  },
  "chat.typing.one": "{name} टाइप कर रहे हैं",
  "chat.typing.two": "{first} और {second} टाइप कर रहे हैं",
  "chat.typing.unnamed": "टाइप हो रहा है",
};
