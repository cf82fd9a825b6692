/*
 * Gives the Bengali wording for connecting coding agents to Vesk, from the request for permission
 * to taking access away again. An agent can be added in one step or by hand with a command or
 * address, and the failure text of the first way sends the reader to the second. The list texts
 * then show what each agent may do and when it was last used.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { agents as english } from "@/renderer/locales/en/agents";

/**
 * Claude Code and Codex have separate texts because their sign-in steps differ: the first needs
 * /mcp typed inside it, the second opens the browser itself. Commands and product names stay in
 * Latin letters. The "write" permission covers reading too, but only in the agent's own chat. List
 * lines nest through {detail}: a detail of "X" gives "সব চ্যাট · X". After {name} the word
 * "এজেন্ট" takes the case ending, so the name itself stays unchanged. The revoke message says only
 * "সে", so it relies on the title above it to name the agent.
 */
export const agents: TranslationOf<typeof english, "bn"> = {
  "settings.agents.connect.sign_in":
    "এই ঠিকানাটি আপনার এজেন্টে MCP সার্ভার হিসেবে যোগ করুন। এজেন্ট তখন আপনাকে সাইন ইন করতে বলবে।",
  "settings.agents.connect.title": "এজেন্ট কানেক্ট করুন",
  "settings.agents.consent.answered": "এই অনুরোধের উত্তর আগেই দেওয়া হয়েছে",
  "settings.agents.consent.approve": "কানেক্ট করুন",
  "settings.agents.consent.approved": "{name} কানেক্ট হয়েছে",
  "settings.agents.consent.denied": "{name} কানেক্ট করা হয়নি",
  "settings.agents.consent.deny": "কানেক্ট করবেন না",
  "settings.agents.consent.every_chat": "সব চ্যাটে পড়া ও লেখা",
  "settings.agents.consent.expired.description": "এজেন্ট থেকে আবার শুরু করুন।",
  "settings.agents.consent.expired.title": "এই অনুরোধের মেয়াদ শেষ",
  "settings.agents.consent.failed": "এজেন্টের অনুরোধের উত্তর দেওয়া যায়নি। আবার চেষ্টা করুন।",
  "settings.agents.consent.returns": "এরপর আপনার ব্রাউজার আবার {host} ঠিকানায় ফিরে যাবে।",
  "settings.agents.consent.title": "{name} কানেক্ট করতে চায়",
  "settings.agents.consent.write": "এজেন্টের নিজের চ্যাটে পড়া ও লেখা",
  "settings.agents.intro":
    "আপনি কোনো কোডিং এজেন্ট কানেক্ট করলে সে কাজের মধ্যে Vesk-কে জিজ্ঞেস করতে পারে, আর এখানে আপনাকে লিখতে পারে।",
  "settings.agents.list.client": "{client} · {dates}",
  "settings.agents.list.every_chat": "সব চ্যাট · {detail}",
  "settings.agents.list.read_only": "শুধু পড়া · {detail}",
  "settings.agents.list.unavailable": "আপনার এজেন্টগুলি লোড করা যায়নি।",
  "settings.agents.list.unused": "কানেক্ট হয়েছে: {connected}, এখনও ব্যবহার হয়নি",
  "settings.agents.list.used": "শেষ ব্যবহার: {used}",
  "settings.agents.other": "আরও একটি এজেন্ট কানেক্ট করুন",
  "settings.agents.preset.added.claude": "Claude Code-এ Vesk যোগ হয়েছে। সাইন ইন করতে আপনার ব্রাউজারে যান।",
  "settings.agents.preset.added.codex":
    "Codex-এ Vesk যোগ হয়েছে। পরের বার ব্যবহার করার সময় Codex আপনাকে সাইন ইন করতে বলবে।",
  "settings.agents.preset.failed": "{name} এজেন্টে Vesk যোগ করা যায়নি। আপনি নিজে তা করতে পারেন।",
  "settings.agents.preset.missing": "এই কম্পিউটারে {name} পাওয়া যায়নি।",
  "settings.agents.preset.tagline": "এক ধাপেই কানেক্ট হয়",
  "settings.agents.privacy":
    "আপনি এখানে যে চ্যাটগুলির অনুমতি দেন, সে সেগুলি দেখতে পায়। সেটিংসে গিয়ে এই অ্যাক্সেস তুলে নিতে পারেন।",
  "settings.agents.read_only": "শুধু পড়া",
  "settings.agents.revoke.action": "অ্যাক্সেস তুলে নিন",
  "settings.agents.revoke.failed": "এজেন্টের অ্যাক্সেস তুলে নেওয়া যায়নি। আবার চেষ্টা করুন।",
  "settings.agents.revoke.message": "আপনি আবার কানেক্ট না করা পর্যন্ত সে আপনার চ্যাটে পৌঁছাতে পারবে না।",
  "settings.agents.revoke.named": "{name} এজেন্টের অ্যাক্সেস তুলে নিন",
  "settings.agents.revoke.title": "{name} এজেন্টের অ্যাক্সেস তুলে নেবেন?",
  "settings.agents.setup.claude_code": "Claude Code-এর জন্য কমান্ড",
  "settings.agents.setup.codex": "Codex-এর জন্য কমান্ড",
  "settings.agents.setup.copy_claude_code": "Claude Code-এর কমান্ড কপি করুন",
  "settings.agents.setup.copy_codex": "Codex-এর কমান্ড কপি করুন",
  "settings.agents.setup.copy_url": "ঠিকানা কপি করুন",
  "settings.agents.setup.sign_in.claude":
    "টার্মিনালে এই কমান্ডটি চালান। তারপর Claude Code-এ /mcp লিখে Vesk-এ সাইন ইন করুন।",
  "settings.agents.setup.sign_in.codex": "টার্মিনালে এই কমান্ডটি চালান। Codex তখন সাইন ইনের জন্য আপনার ব্রাউজার খুলবে।",
  "settings.agents.setup.title": "{name} সেট আপ করুন",
  "settings.agents.setup.url": "ঠিকানা",
  "settings.agents.title": "কোডিং এজেন্ট",
};
