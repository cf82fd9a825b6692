/*
 * Supplies the Hindi text for connecting coding agents to Vesk, from setup through consent to
 * withdrawing access. Setup text covers both an automatic route and commands to run by hand, and
 * the consent text then names the agent, what it may read or write and the {host} the browser
 * returns to. Connected agents are described in a list by when they were connected or last used,
 * and the revoke text explains that access stays off until the agent is connected again.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { agents as english } from "@/renderer/locales/en/agents";

/**
 * The agents sign in differently, so their texts aren't interchangeable: Claude Code needs /mcp
 * typed after the command, while Codex opens the browser itself. That /mcp is literal input and
 * must stay untranslated. The two write scopes differ in reach, with every_chat covering all chats
 * and write only the agent's own. List entries with {detail} wrap text that is already finished: a
 * detail of "X" under read_only gives "सिर्फ़ पढ़ना · X". An expired request can't be retried in
 * place, so its text sends the user back to the agent.
 */
export const agents: TranslationOf<typeof english, "hi"> = {
  "settings.agents.connect.sign_in":
    "इस पते को अपने एजेंट में MCP सर्वर के तौर पर जोड़ें। फिर एजेंट आपसे साइन इन करने को कहेगा।",
  "settings.agents.connect.title": "एजेंट कनेक्ट करें",
  "settings.agents.consent.answered": "इस अनुरोध का जवाब पहले ही दिया जा चुका है",
  "settings.agents.consent.approve": "कनेक्ट करें",
  "settings.agents.consent.approved": "{name} कनेक्ट हो गया",
  "settings.agents.consent.denied": "{name} कनेक्ट नहीं किया गया",
  "settings.agents.consent.deny": "कनेक्ट न करें",
  "settings.agents.consent.every_chat": "हर चैट में पढ़ना और लिखना",
  "settings.agents.consent.expired.description": "एजेंट से फिर शुरू करें।",
  "settings.agents.consent.expired.title": "इस अनुरोध की समय-सीमा खत्म हो गई है",
  "settings.agents.consent.failed": "एजेंट के अनुरोध का जवाब नहीं दिया जा सका। फिर से कोशिश करें।",
  "settings.agents.consent.returns": "इसके बाद आपका ब्राउज़र {host} पर वापस जाएगा।",
  "settings.agents.consent.title": "{name} कनेक्ट होना चाहता है",
  "settings.agents.consent.write": "एजेंट की अपनी चैट में पढ़ना और लिखना",
  "settings.agents.intro":
    "आप जिस कोडिंग एजेंट को कनेक्ट करते हैं, वह काम करते हुए Vesk से पूछ सकता है और आपको यहाँ लिख सकता है।",
  "settings.agents.list.client": "{client} · {dates}",
  "settings.agents.list.every_chat": "हर चैट · {detail}",
  "settings.agents.list.read_only": "सिर्फ़ पढ़ना · {detail}",
  "settings.agents.list.unavailable": "आपके एजेंट लोड नहीं हो सके।",
  "settings.agents.list.unused": "कनेक्ट किया गया: {connected}, अभी तक इस्तेमाल नहीं हुआ",
  "settings.agents.list.used": "आखिरी इस्तेमाल: {used}",
  "settings.agents.other": "दूसरा एजेंट कनेक्ट करें",
  "settings.agents.preset.added.claude":
    "Vesk को Claude Code में जोड़ दिया गया। साइन इन करने के लिए अपने ब्राउज़र में आगे बढ़ें।",
  "settings.agents.preset.added.codex":
    "Vesk को Codex में जोड़ दिया गया। अगली बार इस्तेमाल करने पर वह आपसे साइन इन करने को कहेगा।",
  "settings.agents.preset.failed": "Vesk को {name} में नहीं जोड़ा जा सका। आप इसे खुद कर सकते हैं।",
  "settings.agents.preset.missing": "{name} इस कंप्यूटर पर नहीं मिला।",
  "settings.agents.preset.tagline": "एक ही चरण में कनेक्ट होता है",
  "settings.agents.privacy": "यह वही चैट देखता है जिनकी आप यहाँ अनुमति देते हैं। आप यह ऐक्सेस सेटिंग में वापस ले सकते हैं।",
  "settings.agents.read_only": "सिर्फ़ पढ़ना",
  "settings.agents.revoke.action": "ऐक्सेस वापस लें",
  "settings.agents.revoke.failed": "एजेंट का ऐक्सेस वापस नहीं लिया जा सका। फिर से कोशिश करें।",
  "settings.agents.revoke.message": "जब तक आप इसे फिर से कनेक्ट नहीं करते, यह आपकी चैट तक नहीं पहुँच सकेगा।",
  "settings.agents.revoke.named": "{name} का ऐक्सेस वापस लें",
  "settings.agents.revoke.title": "{name} का ऐक्सेस वापस लें?",
  "settings.agents.setup.claude_code": "Claude Code के लिए कमांड",
  "settings.agents.setup.codex": "Codex के लिए कमांड",
  "settings.agents.setup.copy_claude_code": "Claude Code के लिए कमांड कॉपी करें",
  "settings.agents.setup.copy_codex": "Codex के लिए कमांड कॉपी करें",
  "settings.agents.setup.copy_url": "पता कॉपी करें",
  "settings.agents.setup.sign_in.claude":
    "यह कमांड टर्मिनल में चलाएँ। फिर Claude Code में /mcp लिखें और Vesk में साइन इन करें।",
  "settings.agents.setup.sign_in.codex": "यह कमांड टर्मिनल में चलाएँ। फिर Codex साइन इन के लिए आपका ब्राउज़र खोलेगा।",
  "settings.agents.setup.title": "{name} सेट अप करें",
  "settings.agents.setup.url": "पता",
  "settings.agents.title": "कोडिंग एजेंट",
};
