/*
 * Holds the Bengali text shared by tool cards: who was asked to do something, how a send ended and
 * how many steps are done.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cards as english } from "@/renderer/locales/en/cards";

/**
 * In the "asked" sentences {name} is the subject and takes no case ending, so a person's name,
 * "others" or "someone" fits unchanged. "send.unknown" says the item may have been sent; merging
 * it with "failed" could lead a user to send twice. The counts keep their number at zero, so no
 * finished steps reads "0টি ধাপ শেষ".
 */
export const cards: TranslationOf<typeof english, "bn"> = {
  "chat.tool.apple_pass.count": { zero: "{count}টি পাস", one: "{count}টি পাস", other: "{count}টি পাস" },
  "chat.tool.asked.connect": "{name} Vesk-এর কাছ থেকে {title} কানেক্ট করার অনুরোধ পেয়েছেন",
  "chat.tool.asked.fill": "{name} Vesk-এর কাছ থেকে {title} পূরণ করার অনুরোধ পেয়েছেন",
  "chat.tool.asked.others": "কয়েকজন",
  "chat.tool.asked.share": "{name} Vesk-এর কাছ থেকে {source} শেয়ার করার অনুরোধ পেয়েছেন",
  "chat.tool.asked.share_contacts": "{name} Vesk-এর কাছ থেকে নিজের কন্ট্যাক্ট শেয়ার করার অনুরোধ পেয়েছেন",
  "chat.tool.asked.share_location": "{name} Vesk-এর কাছ থেকে নিজের লোকেশন শেয়ার করার অনুরোধ পেয়েছেন",
  "chat.tool.asked.share_memory": "{name} Vesk-এর কাছ থেকে নিজের সম্পর্কে তার মনে রাখা কথা শেয়ার করার অনুরোধ পেয়েছেন",
  "chat.tool.asked.share_wallet": "{name} Vesk-এর কাছ থেকে নিজের ভল্টের কিছু শেয়ার করার অনুরোধ পেয়েছেন",
  "chat.tool.asked.someone": "একজন",
  "chat.tool.browser.earlier_steps": {
    zero: "আগের {count}টি ধাপ",
    one: "আগের {count}টি ধাপ",
    other: "আগের {count}টি ধাপ",
  },
  "chat.tool.awaited": "{name} সিদ্ধান্ত নেবেন",
  "chat.tool.changed": "আপনি পড়ার পরে এটি বদলেছে। আবার দেখে নিন।",
  "chat.tool.chosen": "আপনার পছন্দ",
  "chat.tool.send.failed": "পাঠানো হয়নি",
  "chat.tool.send.sending": "পাঠানো হচ্ছে…",
  "chat.tool.send.sent": "পাঠানো হয়েছে",
  "chat.tool.send.unknown": "হয়তো পাঠানো হয়েছে",
  "chat.tool.steps_done": { zero: "{count}টি ধাপ শেষ", one: "{count}টি ধাপ শেষ", other: "{count}টি ধাপ শেষ" },
};
