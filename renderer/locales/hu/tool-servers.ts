/*
 * Contains the Hungarian text for adding, connecting, disconnecting and removing tool servers,
 * along with the specific T3 Code integration. The adding flow has its own message for each kind
 * of refusal, so the user learns what to change: the address, the key, the sign-in or the number
 * of servers. Dialog and status texts then take over for a server that has already been added.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { toolServers as english } from "@/renderer/locales/en/tool-servers";

export const toolServers: TranslationOf<typeof english, "hu"> = {
  "connectors.mcp.action.remove": "Eltávolítás",
  "connectors.mcp.add.action": "Eszközszerver hozzáadása",
  "connectors.mcp.add.failed": "Nem sikerült hozzáadni a szervert. Próbáld újra.",
  "connectors.mcp.add.hint": "Csak akkor, ha a szerver kéri.",
  "connectors.mcp.add.invalid_url": "Írd be a teljes címet, az elején ezzel: https:// vagy http://.",
  "connectors.mcp.add.key": "Hozzáférési kulcs",
  "connectors.mcp.add.key_refused": "A szerver nem fogadja el ezt a kulcsot.",
  "connectors.mcp.add.limit":
    "Legfeljebb {count} eszközszervernek van hely. Távolíts el egyet, hogy újat adhass hozzá.",
  "connectors.mcp.add.needs_key": "Ehhez a szerverhez kulcs kell.",
  "connectors.mcp.add.not_configured": "Jelenleg nem lehet eszközszervert hozzáadni.",
  "connectors.mcp.add.on_this_mac": "Ez a cím a saját számítógépeden van, amelyet a Vesk innen nem ér el.",
  "connectors.mcp.add.sign_in": "A(z) {host} azt kéri, hogy jelentkezz be.",
  "connectors.mcp.add.submit": "Hozzáadás",
  "connectors.mcp.add.title": "Eszközszerver hozzáadása",
  "connectors.mcp.add.unreachable": "A szerver nem érhető el. Ellenőrizd a címét, és hogy fut-e.",
  "connectors.mcp.add.url": "Cím",
  "connectors.mcp.add.url_placeholder": "https://example.com/mcp",
  "connectors.mcp.add.use_connector": "Ehhez a címhez van összekötő. Használd inkább azt.",
  "connectors.mcp.added.description":
    "A(z) {app} ezen a Macen fut, itt: {host}. A Vesk akkor használja az eszközeit, ha segítenek.",
  "connectors.mcp.added.unreachable": "A(z) {app} nem érhető el. Ellenőrizd, hogy fut-e.",
  "connectors.mcp.connection.ready": "Használatra kész",
  "connectors.mcp.description": "A Vesk akkor használja ennek az alkalmazásnak az eszközeit, ha segítenek.",
  "connectors.mcp.dialog.disconnect_message": "A Vesk nem használhatja, amíg újra nem csatlakoztatod: {app}.",
  "connectors.mcp.dialog.disconnect_title": "Leválasztod ezt: {app}?",
  "connectors.mcp.dialog.remove_message": "A Vesk nem használhatja, amíg újra hozzá nem adod: {app}.",
  "connectors.mcp.dialog.remove_title": "Eltávolítod ezt: {app}?",
  "connectors.mcp.error.sign_in_unsupported":
    "A Vesk nem tud ide bejelentkezni: {app}. Ha kulcsot is elfogad, add hozzá újra azzal.",
  "connectors.mcp.sign_in_code_hint": "A(z) {app} ezt a kódot kéri a böngésződben.",
  "connectors.mcp.status.not_running": "A(z) {app} nem fut.",
  "connectors.mcp.status.open_to_connect": "A csatlakoztatáshoz nyisd meg ezt: {app}.",
  "connectors.mcp.t3.access_hint":
    "Így a Vesk olvashatja, indíthatja és megválaszolhatja a beszélgetésszálaidat a T3 Code-ban.",
  "connectors.mcp.t3.description": "A Vesk követi a kódoló ügynökeidet a T3 Code-ban, és munkát ad nekik.",
  "connectors.mcp.t3.tagline": "A kódoló ügynökeid",
};
