/*
 * Provides the Bengali texts for recording, resetting and choosing keyboard shortcuts, with keys
 * checked against the English set.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { shortcuts as english } from "@/renderer/locales/en/shortcuts";

/**
 * `{send}` and `{line}` are told apart by name, not position. With Enter and Shift+Enter,
 * `send_option` says that Enter sends and Shift+Enter starts a new line.
 */
export const shortcuts: TranslationOf<typeof english, "bn"> = {
  "settings.shortcuts.error.taken": "অন্য একটি অ্যাপ {keys} ব্যবহার করে। অন্য কোনো কী চেপে দেখুন।",
  "settings.shortcuts.error.unsupported": "{keys} সব অ্যাপে ব্যবহার করা যায় না। অন্য কোনো কী চেপে দেখুন।",
  "settings.shortcuts.group.sending": "পাঠানো",
  "settings.shortcuts.hint": "একটি শর্টকাট বেছে নিয়ে নতুনটি চাপুন, অথবা সেটি সরাতে Backspace চাপুন।",
  "settings.shortcuts.recording": "নতুন শর্টকাট চাপুন…",
  "settings.shortcuts.reset": "ডিফল্টে ফেরান",
  "settings.shortcuts.reset_all": "সব শর্টকাট রিসেট করুন",
  "settings.shortcuts.reset_done": "শর্টকাটগুলি রিসেট হয়েছে",
  "settings.shortcuts.send": "মেসেজ পাঠান",
  "settings.shortcuts.send_option": "{send} চাপলে মেসেজ যায়, {line} চাপলে নতুন লাইন শুরু হয়",
  "settings.shortcuts.unassigned": "নেই",
};
