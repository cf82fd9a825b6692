/*
 * Covers connecting accounts in Bengali: connect and reconnect prompts, and the progress of an
 * account that Vesk opens for the user.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsConnections as english } from "@/renderer/locales/en/cards-connections";

/**
 * "continue_request" and "register_message" are worded as the user talking to Vesk, so they use
 * familiar verb forms. "register_accessibility" begins with the exact text of "register_short",
 * which lets voice control match the visible label; change both together. Slots differ between
 * neighbours: "reconnect_accessibility" takes {provider}, "reconnect_required" takes {account}.
 */
export const cardsConnections: TranslationOf<typeof english, "bn"> = {
  "chat.tool.connect": "কানেক্ট করুন",
  "chat.tool.connection.connected": "{provider} কানেক্ট হয়েছে",
  "chat.tool.connection.continue": "চালিয়ে যান",
  "chat.tool.connection.continue_request": "আমি {account} কানেক্ট করেছি। এবার এগিয়ে যাও।",
  "chat.tool.connection.disconnected": "{provider} ডিসকানেক্ট করা আছে",
  "chat.tool.connection.reconnect_accessibility": "আবার {provider} কানেক্ট করুন",
  "chat.tool.connection.reconnect_required": "আবার {account} কানেক্ট করুন",
  "chat.tool.connection.register_accessibility": "আমার জন্য খুলে দাও: একটি {provider} অ্যাকাউন্ট",
  "chat.tool.connection.register_message": "আমার জন্য একটি {provider} অ্যাকাউন্ট খুলে দাও।",
  "chat.tool.connection.register_short": "আমার জন্য খুলে দাও",
  "chat.tool.connection.registration_connected": "আপনার অ্যাকাউন্ট তৈরি",
  "chat.tool.connection.registration_failed": "আপনার অনুরোধ পৌঁছায়নি। আবার চেষ্টা করুন।",
  "chat.tool.connection.registration_pending": "অ্যাকাউন্টের অনুরোধ করা হচ্ছে…",
  "chat.tool.connection.registration_refused": "Vesk অ্যাকাউন্ট খুলতে পারেনি। আপনি নিজেরটি কানেক্ট করতে পারেন।",
  "chat.tool.connection.registration_requested": "Vesk আপনার জন্য একটি অ্যাকাউন্ট খুলছে",
  "chat.tool.connection.update_access": "অ্যাক্সেস আপডেট করুন",
};
