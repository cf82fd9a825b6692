import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { onboarding as english } from "@/renderer/locales/en/onboarding";

export const onboarding: TranslationOf<typeof english, "sv"> = {
  "assistant_import.action.continue": "Fortsätt",
  "assistant_import.action.copy_again": "Kopiera igen",
  "assistant_import.action.copy_prompt": "Kopiera prompten",
  "assistant_import.confirmation.description":
    "Klistra in prompten hos din assistent. Det den vet om dig kommer sedan till Vesk av sig självt.",
  "assistant_import.confirmation.title": "Kopierat",
  "assistant_import.copied": "Kopierat",
  "assistant_import.description":
    "Kopiera en prompt till assistenten du har använt hittills, så börjar Vesk med det assistenten vet om dig.",
  "assistant_import.error.unavailable": "Det gick inte att kopiera prompten. Försök igen.",
  "assistant_import.status.expired": "Prompten har gått ut. Kopiera en ny.",
  "assistant_import.status.received": "Vesk har lärt känna dig",
  "assistant_import.title": "Ta med det din assistent vet",
  "connectors.status.connected": "Anslutet",
  "finance.accounts.error.pending": "Ansluter fortfarande. Det syns här snart.",
  "gmail.accounts.main_thread_unavailable": "Vesk är inte redo än. Försök igen om en liten stund.",
  "gmail.connect.error": "Det gick inte att ansluta Gmail. Kontrollera internetanslutningen och försök igen.",
  "gmail.onboarding.action.connect_gmail": "Anslut Gmail",
  "gmail.onboarding.action.connect_icloud": "Anslut iCloud Mail",
  "gmail.onboarding.action.connect_outlook": "Anslut Outlook",
  "gmail.onboarding.assistant_description":
    "Vesk hittar det du behöver, håller reda på dina planer och skriver utkast till dina svar.",
  "gmail.onboarding.assistant_title": "Låt Vesk hjälpa till med mejlen",
  "gmail.onboarding.permissions": "Vesk får inte söka i din mejl än. Anslut Gmail igen och tillåt det.",
  "gmail.onboarding.refresh_error": "Gmail är anslutet, men ditt konto är inte klart än. Försök igen.",
  "mail.connect.error":
    "Det gick inte att ansluta ditt mejlkonto. Kontrollera internetanslutningen och försök igen.",
  "mail.onboarding.refresh_error":
    "Ditt mejlkonto är anslutet, men ditt konto är inte klart än. Försök igen.",
  "onboarding.avatar.description": "Så att andra ser att det är du.",
  "onboarding.avatar.error.save":
    "Det gick inte att spara bilden. Kontrollera internetanslutningen och försök igen.",
  "onboarding.avatar.title": "Lägg till en bild",
  "onboarding.connections.calendar": "Ser när du är ledig och lägger till händelser",
  "onboarding.connections.connect_failed": "Det gick inte att ansluta. Försök igen.",
  "onboarding.connections.contacts": "Vesk får en kopia av dina kontakter och vet vem du menar",
  "onboarding.connections.description":
    "Ju mer Vesk kan se, desto mer kan Vesk göra. Du kan ändra det här när du vill.",
  "onboarding.connections.files": "Hittar och läser dina dokument",
  "onboarding.connections.messages": "Ser vilka du skriver till, hittar det som sagts och skickar sms åt dig",
  "onboarding.connections.more": { zero: "Fler", one: "{count} till", other: "{count} till" },
  "onboarding.connections.notes": "Hittar och skriver anteckningar",
  "onboarding.connections.reminders": "Läser dina listor och håller dem uppdaterade",
  "onboarding.connections.screen": "Ser det du tittar på och hjälper till med det",
  "onboarding.connections.skip": "Hoppa över",
  "onboarding.connections.title": "Vad får Vesk använda?",
  "onboarding.error.complete": "Det fungerade inte. Försök igen.",
  "onboarding.error.load":
    "Det gick inte att öppna ditt konto. Kontrollera internetanslutningen och försök igen.",
  "onboarding.name.error.save":
    "Det gick inte att spara ditt namn. Kontrollera internetanslutningen och försök igen.",
  "onboarding.name.placeholder": "Ditt namn",
  "onboarding.name.title": "Vad ska vi kalla dig?",
  "onboarding.next": "Nästa",
  "onboarding.notifications.description":
    "Vesk säger till när någon skriver och när Vesk har gjort klart något åt dig.",
  "onboarding.notifications.title": "Missa ingenting",
  "onboarding.notifications.turn_on": "Slå på notiser",
  "onboarding.passkey.add_failed": "Det gick inte att ställa in {sheet}. Försök igen.",
  "onboarding.passkey.added": "{sheet} är klart att använda",
  "onboarding.passkey.enable": "Ställ in {sheet}",
  "onboarding.passkey.title": "Logga in utan kod",
  "onboarding.passkey.use_sheet": "Med {sheet} är det bara du som kommer in på ditt konto.",
  "onboarding.passwords.failed": "Det gick inte att spara dina lösenord. Försök igen.",
  "onboarding.passwords.from_chrome": "Sparar dina inloggningar från Chrome i Valv",
  "onboarding.passwords.from_export": "Sparar inloggningarna från en webbläsares export i Valv",
  "onboarding.passwords.imported": "Importerat",
  "onboarding.passwords.invalid": "Det är ingen lösenordsfil. Välj en CSV-export på högst 10 MB.",
  "onboarding.passwords.partly_saved": {
    zero: "{count} inloggningar har sparats. Försök igen med resten.",
    one: "{count} inloggning har sparats. Försök igen med resten.",
    other: "{count} inloggningar har sparats. Försök igen med resten.",
  },
  "onboarding.passwords.saved": {
    zero: "Finns redan i valvet",
    one: "{count} inloggning sparad i Valv",
    other: "{count} inloggningar sparade i Valv",
  },
  "onboarding.progress": "Förlopp",
};
