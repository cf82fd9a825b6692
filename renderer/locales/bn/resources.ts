/*
 * Holds the Bengali texts for picking Drive files, finding Notion pages and reading a document in
 * the viewer. The annotation ties the keys to the English set, so a key missing or added on one
 * side is a compile error.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { resources as english } from "@/renderer/locales/en/resources";

/**
 * `incomplete` and `limited` must stay distinct: the first says the search itself missed places,
 * the second that the account shares just some files. Keep `{provider}` spelled as it is, since
 * the type accepts any string.
 */
export const resources: TranslationOf<typeof english, "bn"> = {
  "connectors.picker.account": "অ্যাকাউন্ট",
  "drive.files.connect_first": "ফাইল বেছে নিতে সেটিংসে গিয়ে Google Drive কানেক্ট করুন।",
  "drive.files.empty": "কোনো ফাইল পাওয়া যায়নি।",
  "drive.files.error": "আপনার ফাইলগুলি লোড করা যায়নি।",
  "drive.files.find": "খুঁজুন",
  "drive.files.incomplete": "Google সব জায়গায় খুঁজতে পারেনি, তাই কিছু ফাইল বাদ পড়ে থাকতে পারে।",
  "drive.files.limited": "এই অ্যাকাউন্ট Vesk-এর সঙ্গে যে ফাইলগুলি শেয়ার করে, শুধু সেগুলিই তালিকায় আছে।",
  "drive.files.more": "আরও দেখান",
  "drive.files.search": "আপনার ফাইলে খুঁজুন",
  "drive.files.type": "ধরন",
  "notion.pages.connect_first": "পৃষ্ঠা খুঁজতে সেটিংসে গিয়ে Notion কানেক্ট করুন।",
  "notion.pages.empty": "কোনো পৃষ্ঠা পাওয়া যায়নি।",
  "notion.pages.error": "আপনার পৃষ্ঠাগুলি লোড করা যায়নি।",
  "notion.pages.find": "খুঁজুন",
  "notion.pages.search": "খুঁজুন, অথবা লিঙ্ক পেস্ট করুন",
  "resources.viewer.connect_first": "এটি এখানে পড়তে, যে অ্যাকাউন্টে এটি আছে, সেটিংসে গিয়ে সেই অ্যাকাউন্টটি কানেক্ট করুন।",
  "resources.viewer.error": "এই ডকুমেন্টটি খোলা যায়নি।",
  "resources.viewer.no_text": "এই ডকুমেন্টে কোনো লেখা নেই।",
  "resources.viewer.open": "{provider} অ্যাপে খুলুন",
  "resources.viewer.partial": "এটি ডকুমেন্টের শুধু শুরুর অংশ।",
};
