/*
 * Supplies the Bengali text for app-level states: the offline and update banners, the screens
 * shown when a session cannot start or close, the forced update, the install notices and the
 * developer server setting. Both imports are types only, so they vanish at build time and the
 * English table is not loaded through here.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { app as english } from "@/renderer/locales/en/app";

/**
 * The type is derived from the English table, so a key added or renamed there has to be followed
 * here. Names in braces such as {version} and {url} are slots, not words, and must keep their
 * spelling. The auth and profile failures both promise that things resume once the user is online
 * again, so that wording depends on the app retrying.
 */
export const app: TranslationOf<typeof english, "bn"> = {
  "app.banner.offline": "আপনি অফলাইনে আছেন।",
  "app.banner.reload": "আবার লোড করুন",
  "app.banner.restart": "রিস্টার্ট করুন",
  "app.banner.unreachable": "এই মুহূর্তে Vesk-এর সঙ্গে যোগাযোগ করা যাচ্ছে না। আবার চেষ্টা করা হচ্ছে…",
  "app.banner.update": "Vesk-এর নতুন ভার্সন তৈরি।",
  "app.session.auth_failed":
    "Vesk আপনার সাইন-ইন যাচাই করতে পারেনি। আপনি অফলাইনে থাকলে, অনলাইনে ফিরলেই আবার চলতে শুরু করবে।",
  "app.session.loading": "Vesk খোলা হচ্ছে",
  "app.session.outdated": "Vesk-এর আরও নতুন একটি ভার্সন এই ডিভাইসের ডেটা ব্যবহার করেছে।",
  "app.session.profile_failed":
    "Vesk আপনার অ্যাকাউন্ট লোড করতে পারেনি। আপনি অফলাইনে থাকলে, অনলাইনে ফিরলেই আবার চলতে শুরু করবে।",
  "app.session.reload": "আবার লোড করুন",
  "app.session.restart": "Vesk রিস্টার্ট করুন",
  "app.session.secure_storage_failed":
    "যে সুরক্ষিত স্টোরেজে আপনার সাইন-ইন রাখা আছে, Vesk সেটি খুলতে পারেনি। কম্পিউটার জানতে চাইলে অ্যাক্সেসের অনুমতি দিন।",
  "app.session.services_failed": "Vesk পুরোপুরি চালু হতে পারেনি।",
  "app.session.sign_out_failed": "Vesk আপনার সাইন-আউট শেষ করতে পারেনি।",
  "app.session.storage_failed":
    "Vesk এই ডিভাইসে থাকা নিজের ডেটা খুলতে পারেনি। ডিভাইসে খালি জায়গা আছে কি না দেখে আবার চেষ্টা করুন।",
  "app.session.teardown_failed": "Vesk আপনার আগের সেশন বন্ধ করতে পারেনি।",
  "app.session.unavailable": "Vesk-এর এই ভার্সনে সাইন ইন করা যায় না।",
  "app.update_required.action": "এখনই আপডেট করুন",
  "app.update_required.desc": "Vesk-এর এই ভার্সনটি আর চলে না। যেখানে ছিলেন সেখান থেকেই শুরু করতে আপডেট করুন।",
  "app.update_required.title": "আপডেটের সময় হয়েছে",
  "install.done": "Vesk ইনস্টল হয়েছে",
  "install.updated": "Vesk আপডেট হয়েছে, এখন ভার্সন {version}",
  "settings.developer.active": "ব্যবহার হচ্ছে: {url}",
  "settings.developer.reset": "রিসেট করুন",
  "settings.developer.reset_failed": "সার্ভার রিসেট করা যায়নি। আবার চেষ্টা করুন।",
  "settings.developer.restart": "Vesk রিস্টার্ট করুন",
};
