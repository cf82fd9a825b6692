/*
 * Holds the Polish wording for adding, connecting and removing tool servers, the programs whose
 * tools the assistant can call. Adding starts from an address and, where required, a key; the
 * failure texts then tell apart a bad address, a missing or refused key, a required sign-in and a
 * server that doesn't answer. Later texts cover the state of an added app and the questions before
 * it is disconnected or removed.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { toolServers as english } from "@/renderer/locales/en/tool-servers";

/**
 * Most texts about an added server put {app} after the word "aplikacja", which carries the case
 * ending so that the name can stay unchanged. Disconnecting and removing have separate messages
 * because the way back differs: connect again in one case, add again in the other. The limit text
 * sets {count} after a colon and so needs no plural forms. The invalid_url text asks for the whole
 * address including its scheme, so a bare host name is not enough.
 */
export const toolServers: TranslationOf<typeof english, "pl"> = {
  "connectors.mcp.action.remove": "Usuń",
  "connectors.mcp.add.action": "Dodaj serwer narzędzi",
  "connectors.mcp.add.failed": "Nie udało się dodać serwera. Spróbuj ponownie.",
  "connectors.mcp.add.hint": "Tylko jeśli serwer o niego prosi.",
  "connectors.mcp.add.invalid_url": "Wpisz cały adres, zaczynający się od https:// lub http://.",
  "connectors.mcp.add.key": "Klucz serwera",
  "connectors.mcp.add.key_refused": "Serwer nie przyjmuje tego klucza.",
  "connectors.mcp.add.limit": "Limit serwerów narzędzi: {count}. Usuń jeden, aby dodać kolejny.",
  "connectors.mcp.add.needs_key": "Ten serwer wymaga klucza.",
  "connectors.mcp.add.not_configured": "Serwerów narzędzi nie można w tej chwili dodawać.",
  "connectors.mcp.add.on_this_mac": "Ten adres jest na Twoim własnym komputerze, a tam Vesk stąd nie sięga.",
  "connectors.mcp.add.sign_in": "{host} prosi o zalogowanie się.",
  "connectors.mcp.add.submit": "Dodaj",
  "connectors.mcp.add.title": "Dodaj serwer narzędzi",
  "connectors.mcp.add.unreachable": "Serwer jest nieosiągalny. Sprawdź jego adres i to, czy działa.",
  "connectors.mcp.add.url": "Adres",
  "connectors.mcp.add.url_placeholder": "https://example.com/mcp",
  "connectors.mcp.add.use_connector": "Dla tego adresu jest integracja. Użyj jej zamiast serwera.",
  "connectors.mcp.added.description":
    "Aplikacja {app} działa na tym Macu, pod adresem {host}. Vesk korzysta z jej narzędzi, gdy to pomaga.",
  "connectors.mcp.added.unreachable": "Aplikacja {app} jest nieosiągalna. Sprawdź, czy działa.",
  "connectors.mcp.connection.ready": "Gotowe do użycia",
  "connectors.mcp.description": "Vesk korzysta z narzędzi tej aplikacji, gdy to pomaga.",
  "connectors.mcp.dialog.disconnect_message":
    "Vesk nie będzie mógł korzystać z aplikacji {app}, dopóki nie połączysz jej ponownie.",
  "connectors.mcp.dialog.disconnect_title": "Odłączyć aplikację {app}?",
  "connectors.mcp.dialog.remove_message":
    "Vesk nie będzie mógł korzystać z aplikacji {app}, dopóki nie dodasz jej ponownie.",
  "connectors.mcp.dialog.remove_title": "Usunąć aplikację {app}?",
  "connectors.mcp.error.sign_in_unsupported":
    "Vesk nie może zalogować się do aplikacji {app}. Jeśli przyjmuje ona klucz, dodaj ją ponownie z kluczem.",
  "connectors.mcp.sign_in_code_hint": "Aplikacja {app} prosi o ten kod w przeglądarce.",
  "connectors.mcp.status.not_running": "Aplikacja {app} nie działa.",
  "connectors.mcp.status.open_to_connect": "Otwórz aplikację {app}, aby ją połączyć.",
  "connectors.mcp.t3.access_hint":
    "To pozwala Vesk czytać i rozpoczynać Twoje wątki w T3 Code oraz na nie odpowiadać.",
  "connectors.mcp.t3.description": "Vesk śledzi Twoich agentów programistycznych w T3 Code i zleca im pracę.",
  "connectors.mcp.t3.tagline": "Twoi agenci programistyczni",
};
