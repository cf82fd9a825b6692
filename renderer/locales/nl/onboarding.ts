/*
 * Carries the Dutch text for a new user's first steps: name, photo, notifications, sign-in without
 * a code, linked accounts and saved passwords. It also covers bringing over what another assistant
 * knows, by copying a prompt and pasting it there. Each step has its own error text, so a failure
 * names what was not saved or linked. Several texts tell a link that failed apart from one that
 * worked while the account is not ready yet.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { onboarding as english } from "@/renderer/locales/en/onboarding";

/**
 * passwords.saved and partly_saved treat zero differently. After a complete import, 0 new logins
 * reads "Staat al in je kluis", while a partial one prints "0 logins opgeslagen" and asks for
 * another try. connections.more likewise turns 0 into a plain "Meer". The short connection
 * descriptions mostly start with a verb and leave Vesk out as the subject. {sheet} must work both
 * at the start of a sentence and after "Met". The 10 MB limit for the CSV export is written into
 * the text, so it has to be changed there if the limit moves.
 */
export const onboarding: TranslationOf<typeof english, "nl"> = {
  "assistant_import.action.continue": "Doorgaan",
  "assistant_import.action.copy_again": "Opnieuw kopiëren",
  "assistant_import.action.copy_prompt": "Prompt kopiëren",
  "assistant_import.confirmation.description":
    "Plak de prompt in je assistent. Wat die over je weet, komt dan vanzelf bij Vesk terecht.",
  "assistant_import.confirmation.title": "Gekopieerd",
  "assistant_import.copied": "Gekopieerd",
  "assistant_import.description":
    "Kopieer een prompt voor de assistent die je tot nu toe hebt gebruikt. Dan begint Vesk met wat die over je weet.",
  "assistant_import.error.unavailable": "De prompt kon niet worden gekopieerd. Probeer het opnieuw.",
  "assistant_import.status.expired": "Deze prompt is verlopen. Kopieer een nieuwe.",
  "assistant_import.status.received": "Vesk heeft je leren kennen",
  "assistant_import.title": "Neem mee wat je assistent weet",
  "connectors.status.connected": "Gekoppeld",
  "finance.accounts.error.pending": "De koppeling loopt nog. Je ziet het hier zo verschijnen.",
  "gmail.accounts.main_thread_unavailable": "Vesk is nog niet klaar. Probeer het zo meteen opnieuw.",
  "gmail.connect.error": "Gmail kon niet worden gekoppeld. Controleer je verbinding en probeer het opnieuw.",
  "gmail.onboarding.action.connect_gmail": "Gmail koppelen",
  "gmail.onboarding.action.connect_icloud": "iCloud Mail koppelen",
  "gmail.onboarding.action.connect_outlook": "Outlook koppelen",
  "gmail.onboarding.assistant_description":
    "Vesk vindt erin wat je nodig hebt, houdt je plannen bij en schrijft concepten voor je antwoorden.",
  "gmail.onboarding.assistant_title": "Laat Vesk helpen met je e-mail",
  "gmail.onboarding.permissions":
    "Vesk mag nog niet in je e-mail zoeken. Koppel Gmail opnieuw en sta het toe.",
  "gmail.onboarding.refresh_error":
    "Gmail is gekoppeld, maar je account is nog niet klaar. Probeer het opnieuw.",
  "mail.connect.error":
    "Je mailbox kon niet worden gekoppeld. Controleer je verbinding en probeer het opnieuw.",
  "mail.onboarding.refresh_error":
    "Je mailbox is gekoppeld, maar je account is nog niet klaar. Probeer het opnieuw.",
  "onboarding.avatar.description": "Zo zien anderen dat jij het bent.",
  "onboarding.avatar.error.save":
    "Je foto is niet opgeslagen. Controleer je verbinding en probeer het opnieuw.",
  "onboarding.avatar.title": "Voeg een foto toe",
  "onboarding.connections.calendar": "Ziet wanneer je vrij bent en zet afspraken in je agenda",
  "onboarding.connections.connect_failed": "De koppeling is niet gelukt. Probeer het opnieuw.",
  "onboarding.connections.contacts": "Vesk krijgt een kopie van je contacten en weet wie je bedoelt",
  "onboarding.connections.description":
    "Hoe meer Vesk kan zien, hoe meer Vesk kan doen. Je kunt dit altijd wijzigen.",
  "onboarding.connections.files": "Vindt en leest je documenten",
  "onboarding.connections.messages": "Ziet met wie je sms't, vindt terug wat er is gezegd en sms't voor je",
  "onboarding.connections.more": { zero: "Meer", one: "Nog {count}", other: "Nog {count}" },
  "onboarding.connections.notes": "Vindt notities en voegt er nieuwe toe",
  "onboarding.connections.reminders": "Leest je lijsten en houdt ze bij",
  "onboarding.connections.screen": "Ziet wat er op je scherm staat en helpt ermee",
  "onboarding.connections.skip": "Overslaan",
  "onboarding.connections.title": "Wat mag Vesk gebruiken?",
  "onboarding.error.complete": "Dat is niet gelukt. Probeer het opnieuw.",
  "onboarding.error.load":
    "Vesk kon je account niet openen. Controleer je verbinding en probeer het opnieuw.",
  "onboarding.name.error.save":
    "Je naam is niet opgeslagen. Controleer je verbinding en probeer het opnieuw.",
  "onboarding.name.placeholder": "Je naam",
  "onboarding.name.title": "Hoe mogen we je noemen?",
  "onboarding.next": "Volgende",
  "onboarding.notifications.description":
    "Vesk laat het je weten als iemand je schrijft en als er iets voor je klaar is.",
  "onboarding.notifications.title": "Mis niets",
  "onboarding.notifications.turn_on": "Meldingen inschakelen",
  "onboarding.passkey.add_failed": "{sheet} kon niet worden ingesteld. Probeer het opnieuw.",
  "onboarding.passkey.added": "{sheet} is ingesteld",
  "onboarding.passkey.enable": "{sheet} instellen",
  "onboarding.passkey.title": "Log in zonder code",
  "onboarding.passkey.use_sheet": "Met {sheet} kom alleen jij in je account.",
  "onboarding.passwords.failed": "Je wachtwoorden zijn niet opgeslagen. Probeer het opnieuw.",
  "onboarding.passwords.from_chrome": "Bewaart je logins uit Chrome in je kluis",
  "onboarding.passwords.from_export": "Bewaart de logins uit een browserexport in je kluis",
  "onboarding.passwords.imported": "Geïmporteerd",
  "onboarding.passwords.invalid": "Dat is geen wachtwoordbestand. Kies een CSV-export van maximaal 10 MB.",
  "onboarding.passwords.partly_saved": {
    zero: "{count} logins opgeslagen. Probeer het opnieuw voor de rest.",
    one: "{count} login opgeslagen. Probeer het opnieuw voor de rest.",
    other: "{count} logins opgeslagen. Probeer het opnieuw voor de rest.",
  },
  "onboarding.passwords.saved": {
    zero: "Staat al in je kluis",
    one: "{count} login opgeslagen in je kluis",
    other: "{count} logins opgeslagen in je kluis",
  },
  "onboarding.progress": "Voortgang",
};
