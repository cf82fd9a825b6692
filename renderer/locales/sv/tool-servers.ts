import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { toolServers as english } from "@/renderer/locales/en/tool-servers";

export const toolServers: TranslationOf<typeof english, "sv"> = {
  "connectors.mcp.action.remove": "Ta bort",
  "connectors.mcp.add.action": "Lägg till en verktygsserver",
  "connectors.mcp.add.failed": "Det gick inte att lägga till servern. Försök igen.",
  "connectors.mcp.add.hint": "Bara om servern ber om en.",
  "connectors.mcp.add.invalid_url": "Ange hela adressen, med https:// eller http:// först.",
  "connectors.mcp.add.key": "Åtkomstnyckel",
  "connectors.mcp.add.key_refused": "Servern godtar inte den här nyckeln.",
  "connectors.mcp.add.limit":
    "Det finns plats för {count} verktygsservrar. Ta bort en för att lägga till en ny.",
  "connectors.mcp.add.needs_key": "Den här servern behöver en nyckel.",
  "connectors.mcp.add.not_configured": "Det går inte att lägga till verktygsservrar för tillfället.",
  "connectors.mcp.add.on_this_mac": "Adressen finns på din egen dator, som Vesk inte kan nå härifrån.",
  "connectors.mcp.add.sign_in": "{host} vill att du loggar in.",
  "connectors.mcp.add.submit": "Lägg till",
  "connectors.mcp.add.title": "Lägg till en verktygsserver",
  "connectors.mcp.add.unreachable":
    "Det går inte att nå servern. Kontrollera adressen och att servern är igång.",
  "connectors.mcp.add.url": "Adress",
  "connectors.mcp.add.url_placeholder": "https://example.com/mcp",
  "connectors.mcp.add.use_connector": "Det finns en anslutning för den här adressen. Använd den i stället.",
  "connectors.mcp.added.description":
    "{app} körs på den här datorn, på {host}. Vesk använder appens verktyg när de är till hjälp.",
  "connectors.mcp.added.unreachable": "Det går inte att nå {app}. Kontrollera att det är igång.",
  "connectors.mcp.connection.ready": "Redo att användas",
  "connectors.mcp.description": "Vesk använder den här appens verktyg när de är till hjälp.",
  "connectors.mcp.dialog.disconnect_message": "Vesk kan inte använda {app} förrän du ansluter det igen.",
  "connectors.mcp.dialog.disconnect_title": "Vill du koppla från {app}?",
  "connectors.mcp.dialog.remove_message": "Vesk kan inte använda {app} förrän du lägger till det igen.",
  "connectors.mcp.dialog.remove_title": "Vill du ta bort {app}?",
  "connectors.mcp.error.sign_in_unsupported":
    "Vesk kan inte logga in på {app}. Om appen tar emot en nyckel kan du lägga till den igen med en sådan.",
  "connectors.mcp.sign_in_code_hint": "{app} ber om den här koden i webbläsaren.",
  "connectors.mcp.status.not_running": "{app} är inte igång.",
  "connectors.mcp.status.open_to_connect": "Öppna {app} för att ansluta.",
  "connectors.mcp.t3.access_hint":
    "Det här låter Vesk läsa dina trådar i T3 Code, svara i dem och starta nya.",
  "connectors.mcp.t3.description": "Vesk följer dina kodagenter i T3 Code och ger dem arbete.",
  "connectors.mcp.t3.tagline": "Dina kodagenter",
};
