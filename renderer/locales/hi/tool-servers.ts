/*
 * Supplies the Hindi wording for adding, connecting, disconnecting and removing tool servers. The
 * add lines cover one form from its labels to its refusals, and the later ones describe a server
 * that is already listed. The parameter {host} stands for an address and {app} for the server's
 * display name, so the two can't be interchanged.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { toolServers as english } from "@/renderer/locales/en/tool-servers";

export const toolServers: TranslationOf<typeof english, "hi"> = {
  "connectors.mcp.action.remove": "हटाएँ",
  "connectors.mcp.add.action": "टूल सर्वर जोड़ें",
  "connectors.mcp.add.failed": "सर्वर नहीं जोड़ा जा सका। फिर से कोशिश करें।",
  "connectors.mcp.add.hint": "सिर्फ़ तब, जब सर्वर इसे माँगे।",
  "connectors.mcp.add.invalid_url": "पूरा पता डालें, जो https:// या http:// से शुरू हो।",
  "connectors.mcp.add.key": "ऐक्सेस कुंजी",
  "connectors.mcp.add.key_refused": "सर्वर यह कुंजी नहीं लेता।",
  "connectors.mcp.add.limit": "टूल सर्वर की सीमा {count} है। दूसरा जोड़ने के लिए कोई एक हटाएँ।",
  "connectors.mcp.add.needs_key": "इस सर्वर के लिए कुंजी चाहिए।",
  "connectors.mcp.add.not_configured": "फ़िलहाल टूल सर्वर नहीं जोड़े जा सकते।",
  "connectors.mcp.add.on_this_mac": "यह पता आपके अपने कंप्यूटर का है, जिस तक Vesk यहाँ से नहीं पहुँच सकता।",
  "connectors.mcp.add.sign_in": "{host} चाहता है कि आप साइन इन करें।",
  "connectors.mcp.add.submit": "जोड़ें",
  "connectors.mcp.add.title": "टूल सर्वर जोड़ें",
  "connectors.mcp.add.unreachable": "सर्वर तक नहीं पहुँचा जा सकता। उसका पता जाँचें और देखें कि वह चल रहा है या नहीं।",
  "connectors.mcp.add.url": "पता",
  "connectors.mcp.add.url_placeholder": "https://example.com/mcp",
  "connectors.mcp.add.use_connector": "इस पते के लिए एक कनेक्टर मौजूद है। इसके बजाय उसे इस्तेमाल करें।",
  "connectors.mcp.added.description":
    "{app} इस Mac पर {host} पर चलता है। ज़रूरत पड़ने पर Vesk इसके टूल इस्तेमाल करता है।",
  "connectors.mcp.added.unreachable": "{app} तक नहीं पहुँचा जा सकता। देखें कि वह चल रहा है या नहीं।",
  "connectors.mcp.connection.ready": "इस्तेमाल के लिए तैयार",
  "connectors.mcp.description": "ज़रूरत पड़ने पर Vesk इस ऐप के टूल इस्तेमाल करता है।",
  "connectors.mcp.dialog.disconnect_message":
    "जब तक आप {app} को फिर से कनेक्ट नहीं करते, Vesk उसे इस्तेमाल नहीं कर सकता।",
  "connectors.mcp.dialog.disconnect_title": "{app} डिस्कनेक्ट करें?",
  "connectors.mcp.dialog.remove_message": "जब तक आप {app} को फिर से नहीं जोड़ते, Vesk उसे इस्तेमाल नहीं कर सकता।",
  "connectors.mcp.dialog.remove_title": "{app} हटाएँ?",
  "connectors.mcp.error.sign_in_unsupported":
    "Vesk {app} में साइन इन नहीं कर सकता। अगर वह कुंजी लेता है, तो उसे कुंजी के साथ फिर से जोड़ें।",
  "connectors.mcp.sign_in_code_hint": "{app} आपके ब्राउज़र में यह कोड माँगता है।",
  "connectors.mcp.status.not_running": "{app} चल नहीं रहा है।",
  "connectors.mcp.status.open_to_connect": "{app} को कनेक्ट करने के लिए उसे खोलें।",
  "connectors.mcp.t3.access_hint":
    "इससे Vesk T3 Code में आपके थ्रेड पढ़ सकता है, नए शुरू कर सकता है और उनमें जवाब दे सकता है।",
  "connectors.mcp.t3.description": "Vesk T3 Code में आपके कोडिंग एजेंटों पर नज़र रखता है और उन्हें काम देता है।",
  "connectors.mcp.t3.tagline": "आपके कोडिंग एजेंट",
};
