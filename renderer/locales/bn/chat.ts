/*
 * Supplies Bengali text for the chat list and chat headers: drafts, mute and pin notices,
 * participant counts and last-seen times. Several entries hold plural forms from which one is
 * picked by count.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { chat as english } from "@/renderer/locales/en/chat";

/**
 * Bengali plural rules have only "one" and "other" and place 0 under "one", so "zero" is a
 * separate form. It matters most for last-seen times: 0 days reads as "today", 0 hours as "within
 * the last hour" and 0 minutes as "just now", never "0 minutes ago". The unread summary drops the
 * number at zero, while the participant count keeps it.
 */
export const chat: TranslationOf<typeof english, "bn"> = {
  "chat.action.mute": "মিউট করুন",
  "chat.action.unmute": "আনমিউট করুন",
  "chat.agent.name": "Vesk",
  "chat.date.yesterday": "গতকাল",
  "chat.deleted": "চ্যাট মোছা হয়েছে",
  "chat.draft.attachments": {
    zero: "কোনো অ্যাটাচমেন্ট নেই",
    one: "{count}টি অ্যাটাচমেন্ট",
    other: "{count}টি অ্যাটাচমেন্ট",
  },
  "chat.draft.label": "ড্রাফ্ট:",
  "chat.draft.pasted_text": "পেস্ট করা লেখা",
  "chat.draft.reply": "উত্তর",
  "chat.marked_unread": "পড়া হয়নি বলে চিহ্নিত",
  "chat.muted": "চ্যাট মিউট করা হয়েছে",
  "chat.participant_count": {
    zero: "{count} জন অংশগ্রহণকারী",
    one: "{count} জন অংশগ্রহণকারী",
    other: "{count} জন অংশগ্রহণকারী",
  },
  "chat.pinned": "চ্যাট পিন করা হয়েছে",
  "chat.restored": "চ্যাট ফিরিয়ে আনা হয়েছে",
  "chat.summary.unread": {
    zero: "না-পড়া মেসেজের সারাংশ করুন",
    one: "না-পড়া {count}টি মেসেজের সারাংশ করুন",
    other: "না-পড়া {count}টি মেসেজের সারাংশ করুন",
  },
  "chat.thread_id_copied": "চ্যাট ID কপি হয়েছে",
  "chat.thread_id_copy_failed": "চ্যাট ID কপি করা যায়নি।",
  "chat.typing.someone": "কেউ একজন",
  "chat.unmuted": "চ্যাট আনমিউট করা হয়েছে",
  "chat.unpinned": "চ্যাট আনপিন করা হয়েছে",
  "presence.last_seen.days": {
    zero: "আজ শেষ দেখা গেছে",
    one: "{count} দিন আগে শেষ দেখা গেছে",
    other: "{count} দিন আগে শেষ দেখা গেছে",
  },
  "presence.last_seen.hours": {
    zero: "গত এক ঘণ্টার মধ্যে শেষ দেখা গেছে",
    one: "{count} ঘণ্টা আগে শেষ দেখা গেছে",
    other: "{count} ঘণ্টা আগে শেষ দেখা গেছে",
  },
  "presence.last_seen.just_now": "এইমাত্র শেষ দেখা গেছে",
  "presence.last_seen.minutes": {
    zero: "এইমাত্র শেষ দেখা গেছে",
    one: "{count} মিনিট আগে শেষ দেখা গেছে",
    other: "{count} মিনিট আগে শেষ দেখা গেছে",
  },
  "presence.last_seen.over_a_week": "এক সপ্তাহেরও বেশি আগে শেষ দেখা গেছে",
  "presence.online": "অনলাইন",
  "sharing.new_group": "নতুন গ্রুপ",
  "sharing.new_thread": "নতুন চ্যাট",
  "thread_settings.thread": "চ্যাট",
};
