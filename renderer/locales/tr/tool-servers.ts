/*
 * Supplies the Turkish wording for adding, connecting and removing MCP tool servers. One group of
 * texts serves the form for a new server and the reasons why it may be turned down, another the
 * state of an app that runs on this Mac, and a third the dialogs for disconnecting and removing.
 * The last entries describe T3 Code in particular.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { toolServers as english } from "@/renderer/locales/en/tool-servers";

/**
 * Three texts about access must not be merged: needs_key asks for a key, key_refused says the
 * given one was not accepted, and sign_in says the host wants a login instead. The dialogs differ
 * in the same way, since a disconnected app has to be connected again and a removed one added
 * again. "{app} uygulamasına" and similar phrases put the ending on the word for app. The {count}
 * in add.limit sits in a plain text without plural forms, which works because Turkish nouns don't
 * change after a number.
 */
export const toolServers: TranslationOf<typeof english, "tr"> = {
  "connectors.mcp.action.remove": "Kaldır",
  "connectors.mcp.add.action": "Araç sunucusu ekle",
  "connectors.mcp.add.failed": "Sunucu eklenemedi. Tekrar dene.",
  "connectors.mcp.add.hint": "Yalnızca sunucu isterse.",
  "connectors.mcp.add.invalid_url": "https:// veya http:// ile başlayan tam adresi gir.",
  "connectors.mcp.add.key": "Erişim anahtarı",
  "connectors.mcp.add.key_refused": "Sunucu bu anahtarı kabul etmiyor.",
  "connectors.mcp.add.limit":
    "En fazla {count} araç sunucusu eklenebilir. Başka bir tane eklemek için birini kaldır.",
  "connectors.mcp.add.needs_key": "Bu sunucu için anahtar gerekiyor.",
  "connectors.mcp.add.not_configured": "Şu anda araç sunucusu eklenemiyor.",
  "connectors.mcp.add.on_this_mac": "Bu adres kendi bilgisayarında. Vesk ona buradan ulaşamaz.",
  "connectors.mcp.add.sign_in": "{host} giriş yapmanı istiyor.",
  "connectors.mcp.add.submit": "Ekle",
  "connectors.mcp.add.title": "Araç sunucusu ekle",
  "connectors.mcp.add.unreachable": "Sunucuya ulaşılamıyor. Adresini ve çalışıp çalışmadığını kontrol et.",
  "connectors.mcp.add.url": "Adres",
  "connectors.mcp.add.url_placeholder": "https://example.com/mcp",
  "connectors.mcp.add.use_connector": "Bu adres için bir bağlayıcı var. Onun yerine bağlayıcıyı kullan.",
  "connectors.mcp.added.description":
    "{app} bu Mac’te çalışıyor, adresi {host}. Vesk, yardımcı olacaksa onun araçlarını kullanır.",
  "connectors.mcp.added.unreachable": "{app} uygulamasına ulaşılamıyor. Çalışıp çalışmadığını kontrol et.",
  "connectors.mcp.connection.ready": "Kullanıma hazır",
  "connectors.mcp.description": "Vesk, yardımcı olacaksa bu uygulamanın araçlarını kullanır.",
  "connectors.mcp.dialog.disconnect_message":
    "Sen yeniden bağlayana kadar Vesk {app} uygulamasını kullanamaz.",
  "connectors.mcp.dialog.disconnect_title": "{app} bağlantısı kesilsin mi?",
  "connectors.mcp.dialog.remove_message": "Sen yeniden ekleyene kadar Vesk {app} uygulamasını kullanamaz.",
  "connectors.mcp.dialog.remove_title": "{app} kaldırılsın mı?",
  "connectors.mcp.error.sign_in_unsupported":
    "Vesk, {app} uygulamasına giriş yapamıyor. Anahtar kabul ediyorsa onu bir anahtarla yeniden ekle.",
  "connectors.mcp.sign_in_code_hint": "{app} bu kodu tarayıcında ister.",
  "connectors.mcp.status.not_running": "{app} çalışmıyor.",
  "connectors.mcp.status.open_to_connect": "Bağlamak için {app} uygulamasını aç.",
  "connectors.mcp.t3.access_hint":
    "Vesk böylece T3 Code’daki konularını okuyup yanıtlayabilir, yeni konular başlatabilir.",
  "connectors.mcp.t3.description": "Vesk, T3 Code’daki kodlama ajanlarını takip eder ve onlara iş verir.",
  "connectors.mcp.t3.tagline": "Kodlama ajanların",
};
