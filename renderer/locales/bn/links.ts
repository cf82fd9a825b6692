/*
 * Gives the Bengali text for pages reached through links: group invitations, public profiles, and
 * joining a workspace by invitation, request or work email.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { links as english } from "@/renderer/locales/en/links";

/**
 * In "with_names_more", {count} is the people beyond those in {names}: names "A, B" with count 3
 * reads as A, B and 3 more, and zero falls back to the "with_names" wording. Group and workspace
 * titles are followed by a noun that takes the case ending, so the inserted name stays unaltered.
 * "code.send_failed" means the code never went out, while "code.failed" means the entered code did
 * not work; each asks for a different action from the user.
 */
export const links: TranslationOf<typeof english, "bn"> = {
  "invitation.action.close": "বন্ধ করুন",
  "invitation.member_count": {
    zero: "{count} জন সদস্য আছেন",
    one: "{count} জন সদস্য আছেন",
    other: "{count} জন সদস্য আছেন",
  },
  "invitation.title": "{title} গ্রুপে যোগ দিন",
  "invitation.with_names": "{names} আছেন",
  "invitation.with_names_more": {
    zero: "{names} আছেন",
    one: "{names} ও আরও {count} জন আছেন",
    other: "{names} ও আরও {count} জন আছেন",
  },
  "links.app_unavailable": "এই অ্যাপটি আপনার কোনো চ্যাটে নেই",
  "public_profile.unavailable_message": "লিঙ্ক ও কানেকশন দেখে নিয়ে আবার চেষ্টা করুন।",
  "public_profile.unavailable_title": "এই প্রোফাইলটি খোলা যায়নি",
  "workspace.invitation.accept": "ওয়ার্কস্পেসে যোগ দিন",
  "workspace.invitation.ask_admin":
    "এর মেয়াদ হয়তো শেষ। আবার চেষ্টা করুন, অথবা ওয়ার্কস্পেসের কোনো অ্যাডমিনের কাছে নতুন একটি চেয়ে নিন।",
  "workspace.invitation.code": "কোড",
  "workspace.invitation.failed": "কোড পাঠানো যায়নি। আবার চেষ্টা করুন।",
  "workspace.invitation.join_channels": "চ্যাটে যোগ দিন",
  "workspace.invitation.unavailable": "এই আমন্ত্রণটি খোলা যায়নি",
  "workspace.join.close_failed": "এই পৃষ্ঠাটি বন্ধ করা যায়নি। আবার চেষ্টা করুন।",
  "workspace.join.failed": "কাজটি হয়নি। আবার চেষ্টা করুন।",
  "workspace.join.request_sent": "অনুরোধ পাঠানো হয়েছে",
  "workspace.join.title": "{name} ওয়ার্কস্পেসে যোগ দিন",
  "workspace.link.ask_to_join": "যোগ দেওয়ার অনুরোধ করুন",
  "workspace.link.open_failed": "এই ওয়ার্কস্পেসটি খোলা যায়নি",
  "workspace.link.request_detail": "ওয়ার্কস্পেসের কোনো অ্যাডমিন রাজি হলেই আপনি ঢুকতে পারবেন।",
  "workspace.onboarding.code.failed": "কোডটি কাজ করেনি। দেখে নিয়ে আবার চেষ্টা করুন।",
  "workspace.onboarding.code.hint": "আমরা {email} ঠিকানায় একটি কোড পাঠাব।",
  "workspace.onboarding.code.send": "কোড পাঠান",
  "workspace.onboarding.code.send_failed": "কোড পাঠানো যায়নি। আবার চেষ্টা করুন।",
  "workspace.onboarding.email.label": "কাজের ইমেল",
  "workspace.onboarding.email.other": "অন্য ইমেল",
  "workspace.onboarding.email.title": "{name} ওয়ার্কস্পেসের জন্য আপনার ইমেল",
  "workspace.onboarding.email.verify_failed": "আপনার ইমেল নিশ্চিত করা যায়নি। আবার চেষ্টা করুন।",
};
