/*
 * Provides Bengali labels and spoken hints for shared controls: emoji picker, photo editor,
 * sortable lists, panels and the unsaved-changes prompt.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { controls as english } from "@/renderer/locales/en/controls";

/**
 * The sortable messages put {total} before {index}, as Bengali word order requires; slots are
 * matched by name, so order is free. With index 2 and total 5, "moved" reads "5টির মধ্যে 2 নম্বর",
 * so the index has to count from 1. The instructions name Space, the arrow keys and Escape, and
 * must match the keys the list handles.
 */
export const controls: TranslationOf<typeof english, "bn"> = {
  "controls.command_list.results": "ফলাফল",
  "controls.emoji.failed": "ইমোজি লোড করা যায়নি।",
  "controls.emoji.grid": "ইমোজি",
  "controls.emoji.search": "ইমোজি খুঁজুন",
  "controls.photo_editor.stage": "ছবির অবস্থান। তীরচিহ্নের কী দিয়ে সরান।",
  "controls.photo_editor.zoom": "জুম",
  "controls.ready_to_open": "এখন তৈরি। খুলতে ক্লিক করুন।",
  "controls.sidebar.resize": "সাইডবারের আকার বদলান",
  "controls.sortable.dropped": "{title} রাখা হয়েছে। জায়গা: {total}টির মধ্যে {index} নম্বর।",
  "controls.sortable.instructions":
    "সরাতে স্পেস কী চাপুন। তীরচিহ্নের কী দিয়ে জায়গা বেছে নিন, তারপর রাখতে স্পেস কী চাপুন, অথবা আগের জায়গায় ফেরাতে Escape চাপুন।",
  "controls.sortable.moved": "{title} এখন {total}টির মধ্যে {index} নম্বর জায়গায়।",
  "controls.sortable.picked_up": "{title} তোলা হয়েছে।",
  "controls.sortable.put_back": "{title} আগের জায়গায় ফিরে গেছে।",
  "controls.toast.region": "নোটিফিকেশন",
  "panel.collapse": "প্যানেল গুটিয়ে নিন",
  "panel.expand": "প্যানেল বড় করুন",
  "panel.more_actions": "আরও বিকল্প",
  "panel.resize": "প্যানেলের আকার বদলান",
  "settings.profile.edit_photo": "ছবি এডিট করুন",
  "thread_settings.discard": "বাদ দিন",
  "thread_settings.discard_message": "আপনার পরিবর্তনগুলি সেভ করা হয়নি।",
  "thread_settings.discard_title": "পরিবর্তনগুলি বাদ দেবেন?",
  "thread_settings.keep_editing": "এডিট করতে থাকুন",
  "window.back_to_app": "অ্যাপে ফিরে যান",
};
