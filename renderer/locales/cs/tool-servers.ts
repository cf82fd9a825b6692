/*
 * Supplies the Czech text for adding, connecting and removing tool servers. The add group covers
 * the form and the reasons an address or access code can be turned down. The added, status and
 * dialog groups speak of an app by name, and the t3 entries describe one particular integration.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { toolServers as english } from "@/renderer/locales/en/tool-servers";

/**
 * “Aplikace” changes its ending with the sentence so that {app} never has to, and the verbs and
 * pronouns agree with that feminine noun. needs_key and key_refused are distinct: one asks for a
 * missing access code, the other rejects the code given. Disconnecting and removing also differ in
 * how they are undone, by connecting again or by adding again. limit places {count} after “nejvýš”
 * with no noun behind it, so a limit of 5 or 20 needs no plural forms.
 */
export const toolServers: TranslationOf<typeof english, "cs"> = {
  "connectors.mcp.action.remove": "Odebrat",
  "connectors.mcp.add.action": "Přidat server s nástroji",
  "connectors.mcp.add.failed": "Server se nepodařilo přidat. Zkuste to znovu.",
  "connectors.mcp.add.hint": "Jen pokud ho server vyžaduje.",
  "connectors.mcp.add.invalid_url": "Zadejte celou adresu, která začíná https:// nebo http://.",
  "connectors.mcp.add.key": "Přístupový kód",
  "connectors.mcp.add.key_refused": "Server tento kód nepřijímá.",
  "connectors.mcp.add.limit":
    "Serverů s nástroji může být nejvýš {count}. Chcete-li přidat další, jeden odeberte.",
  "connectors.mcp.add.needs_key": "Tento server potřebuje přístupový kód.",
  "connectors.mcp.add.not_configured": "Servery s nástroji teď nejde přidávat.",
  "connectors.mcp.add.on_this_mac": "Tato adresa je ve vašem počítači, kam se odsud Vesk nedostane.",
  "connectors.mcp.add.sign_in": "{host} vyžaduje přihlášení.",
  "connectors.mcp.add.submit": "Přidat",
  "connectors.mcp.add.title": "Přidat server s nástroji",
  "connectors.mcp.add.unreachable": "Server není dostupný. Zkontrolujte jeho adresu a jestli běží.",
  "connectors.mcp.add.url": "Adresa",
  "connectors.mcp.add.url_placeholder": "https://example.com/mcp",
  "connectors.mcp.add.use_connector": "Pro tuto adresu existuje konektor. Použijte raději ten.",
  "connectors.mcp.added.description":
    "Aplikace {app} běží na tomto Macu na adrese {host}. Vesk používá její nástroje, když pomůžou.",
  "connectors.mcp.added.unreachable": "Aplikace {app} není dostupná. Zkontrolujte, jestli běží.",
  "connectors.mcp.connection.ready": "Připraveno k použití",
  "connectors.mcp.description": "Vesk používá nástroje této aplikace, když pomůžou.",
  "connectors.mcp.dialog.disconnect_message":
    "Vesk nebude moct aplikaci {app} používat, dokud ji znovu nepřipojíte.",
  "connectors.mcp.dialog.disconnect_title": "Odpojit aplikaci {app}?",
  "connectors.mcp.dialog.remove_message":
    "Vesk nebude moct aplikaci {app} používat, dokud ji znovu nepřidáte.",
  "connectors.mcp.dialog.remove_title": "Odebrat aplikaci {app}?",
  "connectors.mcp.error.sign_in_unsupported":
    "Vesk se nemůže přihlásit do aplikace {app}. Pokud přijímá přístupový kód, přidejte ji znovu s ním.",
  "connectors.mcp.sign_in_code_hint": "Aplikace {app} vás v prohlížeči požádá o tento kód.",
  "connectors.mcp.status.not_running": "Aplikace {app} neběží.",
  "connectors.mcp.status.open_to_connect": "Chcete-li aplikaci {app} připojit, otevřete ji.",
  "connectors.mcp.t3.access_hint":
    "Vesk tak bude moct číst a zakládat vaše vlákna v T3 Code a odpovídat v nich.",
  "connectors.mcp.t3.description": "Vesk sleduje vaše programovací agenty v T3 Code a zadává jim práci.",
  "connectors.mcp.t3.tagline": "Vaši programovací agenti",
};
