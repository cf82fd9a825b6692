/*
 * Supplies the Bengali wording for choosing what Vesk may use about a person in a chat:
 * connections, location, memory and saved passwords or cards. The texts describe several levels of
 * access, from the chat alone to everything, and each level has a short label and a longer
 * explanation. A separate group words the choice of how much memory to use. Slots in braces keep
 * their English names.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { access as english } from "@/renderer/locales/en/access";

/**
 * Go by the texts, not the key names. "connected" is shown as full access and "personalized" as
 * balanced. "private" has opposite senses: the private explanation under connections means only
 * what is said in this chat, while the private memory option means everything, personal matters
 * included. The enabled count puts the total first, so 2 of 5 gives "5টির মধ্যে 2টি চালু", and the
 * suffix must touch its slot. The three forms for other people are alike, since "জন" does not
 * change with number.
 */
export const access: TranslationOf<typeof english, "bn"> = {
  "chat_access.others": { zero: "আরও {count} জন", one: "আরও {count} জন", other: "আরও {count} জন" },
  "chat_access.set_connections": "Vesk কী কী ব্যবহার করতে পারবে বেছে নিন",
  "contacts.title": "কন্ট্যাক্ট",
  "location.title": "লোকেশন",
  "photos.title": "ছবি",
  "screen_time.title": "স্ক্রিন টাইম",
  "thread_settings.access.chat_only": "শুধু চ্যাট",
  "thread_settings.access.connected": "সম্পূর্ণ",
  "thread_settings.access.connections.add_account": "আরও একটি অ্যাকাউন্ট যোগ করুন",
  "thread_settings.access.connections.balanced_explanation":
    "Vesk আপনার লোকেশন ব্যবহার করে, আর আপনার সম্পর্কে তার মনে রাখা কথার মধ্যে যেগুলি অন্যদের জানালে অসুবিধা নেই, শুধু সেগুলি।",
  "thread_settings.access.connections.connect_more": "আরও কানেক্ট করুন",
  "thread_settings.access.connections.count": "{total}টির মধ্যে {enabled}টি চালু",
  "thread_settings.access.connections.customized_explanation":
    "আপনি এখানে যা যা অনুমতি দিয়েছেন, Vesk তা-ই ব্যবহার করে।",
  "thread_settings.access.connections.description": "এই চ্যাটে Vesk আপনার সম্পর্কে কী কী ব্যবহার করবে বেছে নিন।",
  "thread_settings.access.connections.full_explanation":
    "Vesk আপনার সম্পর্কে মনে রাখা সব কিছু, আপনার লোকেশন ও আপনার কানেকশনগুলি ব্যবহার করে।",
  "thread_settings.access.connections.group_question": "{name} গ্রুপে Vesk আপনার সম্পর্কে কী কী ব্যবহার করতে পারবে?",
  "thread_settings.access.connections.health_title": "স্বাস্থ্য",
  "thread_settings.access.connections.memory_description": "Vesk আপনার সম্পর্কে যা মনে রেখেছে।",
  "thread_settings.access.connections.memory_title": "মেমরি",
  "thread_settings.access.connections.people_question":
    "{names} সঙ্গে থাকলে Vesk আপনার সম্পর্কে কী কী ব্যবহার করতে পারবে?",
  "thread_settings.access.connections.private_explanation": "Vesk শুধু এই চ্যাটে যা বলা হয়, তা-ই ব্যবহার করে।",
  "thread_settings.access.connections.title": "Vesk এখানে আপনার সম্পর্কে কী কী ব্যবহার করতে পারবে?",
  "thread_settings.access.connections.wallet_boundary": "পাসওয়ার্ড ও কার্ডের নম্বর কখনও চ্যাটে দেখা যায় না।",
  "thread_settings.access.connections.wallet_description": "এই চ্যাটে Vesk কী কী ব্যবহার করতে পারবে বেছে নিন।",
  "thread_settings.access.connections.wallet_none": "কিছুই না",
  "thread_settings.access.custom": "কাস্টম",
  "thread_settings.access.customized": "কাস্টম",
  "thread_settings.access.memory_chooser.existing_access": "আগের মতো",
  "thread_settings.access.memory_chooser.off_description": "Vesk মনে রাখা কিছুই ব্যবহার করে না।",
  "thread_settings.access.memory_chooser.off_title": "বন্ধ",
  "thread_settings.access.memory_chooser.private_description": "সব কিছু, ব্যক্তিগত বিষয়ও।",
  "thread_settings.access.memory_chooser.private_short_title": "সব কিছু",
  "thread_settings.access.memory_chooser.private_title": "সম্পূর্ণ ব্যক্তিগত প্রসঙ্গ",
  "thread_settings.access.memory_chooser.public_description": "যা সবাই জানলেও অসুবিধা নেই।",
  "thread_settings.access.memory_chooser.public_short_title": "সর্বজনীন",
  "thread_settings.access.memory_chooser.public_title": "সর্বজনীন তথ্য",
  "thread_settings.access.memory_chooser.warning_description": "এখানে সবাই Vesk-এর উত্তর পড়তে পারেন।",
  "thread_settings.access.personalized": "ভারসাম্যপূর্ণ",
  "thread_settings.access.title": "Vesk কী কী ব্যবহার করতে পারবে",
};
