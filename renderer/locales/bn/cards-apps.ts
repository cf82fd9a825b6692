/*
 * Carries the Bengali text for app-building cards and for starting a chat from a template.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsApps as english } from "@/renderer/locales/en/cards-apps";

/**
 * "start_request" speaks as the user to Vesk, hence the familiar "চলো", while the button labels
 * address the user politely. Keep the two voices apart.
 */
export const cardsApps: TranslationOf<typeof english, "bn"> = {
  "chat.tool.activity.preparing_app": "অ্যাপ তৈরির প্রস্তুতি চলছে",
  "chat.tool.app.build": "Vesk-এর তৈরি",
  "chat.tool.app.edited": "এডিট করা হয়েছে",
  "chat.tool.app.edited_in": "এডিট করতে লেগেছে {duration}",
  "create.template.explanation": "Vesk এর জন্য একটি নতুন চ্যাট শুরু করে সব কিছু সেট আপ করে দেবে।",
  "create.template.preparing": "সেট আপ হচ্ছে",
  "create.template.start": "শুরু করুন",
  "create.template.start_request": "চলো, “{title}” দিয়ে শুরু করি।",
};
