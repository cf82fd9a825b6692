import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { workspaceSetup as english } from "@/renderer/locales/en/workspace-setup";

export const workspaceSetup: TranslationOf<typeof english, "sv"> = {
  "workspace.invitation.joined": "Du har gått med",
  "workspace.invitation.open_failed": "Det gick inte att öppna arbetsytan. Försök igen.",
  "workspace.new.create_failed":
    "Det gick inte att skapa din arbetsyta. Kontrollera namnet, din mejladress och internetanslutningen och försök igen.",
  "workspace.new.email_detail":
    "Vesk skickar från den här adressen om du inte väljer en annan. Det kan vara ett mejlkonto som du har anslutit, och du kan lägga till fler under Anslutningar.",
  "workspace.new.email_title": "Vilken mejladress använder du i jobbet?",
  "workspace.new.name_placeholder": "Ditt företag eller team",
  "workspace.new.name_title": "Ge arbetsytan ett namn",
  "workspace.new.picture_save_failed": "Det gick inte att spara bilden. Försök igen.",
  "workspace.new.picture_unusable": "Det går inte att använda den här bilden. Välj en annan.",
  "workspace.new.sender_unavailable": "Din arbetsyta är klar, men den kan inte ha en standardavsändare än.",
  "workspace.onboarding.tools.done": "Öppna arbetsyta",
  "workspace.onboarding.tools.stay": "Det du ansluter här stannar i {name}.",
  "workspace.onboarding.tools.title": "Anslut dina arbetsverktyg",
  "workspace.setup.cancel": "Avbryt konfigurationen",
  "workspace.setup.catalog.failed": "Det gick inte att hämta fler anslutningar.",
  "workspace.setup.code.title": "Vesk Code",
  "workspace.setup.connectors": "Anslutningar",
  "workspace.setup.defaults_step.detail":
    "Nya chattar i {name} börjar med de här inställningarna. Alla kan ändra dem i varje chatt.",
  "workspace.setup.defaults_step.save_failed": "Det gick inte att spara inställningarna. Försök igen.",
  "workspace.setup.defaults_step.title": "Vad får Vesk använda i chattar?",
  "workspace.setup.memory": "Vesks minne",
  "workspace.setup.memory.description":
    "Det som Vesk minns om arbetsytan, för alla dess medlemmar. Ditt personliga minne förblir ditt.",
  "workspace.setup.models.coding": "Kodningsmodell",
  "workspace.setup.models.coding_detail": "För kodgranskning och pull requests",
  "workspace.setup.people.detail": "Bjud in personer med användarnamn, eller dela din länk.",
  "workspace.setup.resume.failed": "Det gick inte att hämta din arbetsyta. Försök igen.",
  "workspace.setup.review.connect": "Slutför och anslut konton",
  "workspace.setup.review.minimal": "Inget delas som standard",
  "workspace.setup.review.nobody": "Ingen än",
  "workspace.setup.review.none": "Inga än",
  "workspace.setup.review.open": "Öppna arbetsyta",
  "workspace.setup.review.people": "Inbjudna personer",
  "workspace.setup.review.personalized": "En del delas som standard",
  "workspace.setup.review.preview": "Valda verktyg",
  "workspace.setup.review.sharing": "Personliga data",
  "workspace.setup.review.title": "Granska {name}",
  "workspace.setup.review.tools": "Verktyg",
  "workspace.setup.review.tools_chosen": {
    zero: "{count} valda",
    one: "{count} valt",
    other: "{count} valda",
  },
  "workspace.setup.stop.cancel": "Fortsätt konfigurationen",
  "workspace.setup.stop.confirm": "Avbryt konfigurationen",
  "workspace.setup.stop.description":
    "{name} har redan skapats. Du kan slutföra konfigurationen i arbetsytans inställningar.",
  "workspace.setup.stop.title": "Vill du avbryta konfigurationen av {name}?",
  "workspace.setup.tools.enabled": "{names} har valts",
  "workspace.setup.vesk.title": "Vad kan Vesk göra här?",
};
