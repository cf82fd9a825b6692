/*
 * Supplies the Bokmål text for creating a workspace and walking through its setup: name and email,
 * tools, chat defaults, memory, models, people and a final review. The keys are flat strings whose
 * dots create no nesting, which is why workspace.setup.memory can hold a label while
 * workspace.setup.memory.description exists beside it. One entry, tools_chosen, is an object of
 * plural forms instead of a string.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { workspaceSetup as english } from "@/renderer/locales/en/workspace-setup";

/**
 * In the stop dialog, confirm abandons the setup ("Avbryt oppsettet") and cancel carries on with
 * it ("Fortsett oppsettet"), so swapping them would reverse the choice. Its description says the
 * workspace already exists, and sender_unavailable likewise reports a finished workspace that
 * lacks only a default sender, unlike create_failed. nobody and none share "Ingen ennå" because
 * Norwegian uses the same word for people and things. The tools_chosen forms also coincide, as
 * "valgt" does not change: 1 gives "1 valgt" and 4 gives "4 valgt".
 */
export const workspaceSetup: TranslationOf<typeof english, "nb"> = {
  "workspace.invitation.joined": "Du er med",
  "workspace.invitation.open_failed": "Kunne ikke åpne arbeidsområdet. Prøv igjen.",
  "workspace.new.create_failed":
    "Kunne ikke opprette arbeidsområdet. Sjekk navnet, e-posten din og nettforbindelsen, og prøv igjen.",
  "workspace.new.email_detail":
    "Vesk sender fra denne adressen hvis du ikke velger en annen. Det kan være en postkasse du har koblet til, og du kan legge til flere under Tilkoblinger.",
  "workspace.new.email_title": "Hvilken e-post bruker du på jobb?",
  "workspace.new.name_placeholder": "Firmaet eller teamet ditt",
  "workspace.new.name_title": "Gi arbeidsområdet et navn",
  "workspace.new.picture_save_failed": "Kunne ikke lagre bildet. Prøv igjen.",
  "workspace.new.picture_unusable": "Dette bildet kan ikke brukes. Velg et annet.",
  "workspace.new.sender_unavailable":
    "Arbeidsområdet ditt er klart, men det kan ikke ha en standardavsender ennå.",
  "workspace.onboarding.tools.done": "Åpne arbeidsområdet",
  "workspace.onboarding.tools.stay": "Det du kobler til her, blir i {name}.",
  "workspace.onboarding.tools.title": "Koble til arbeidsverktøyene dine",
  "workspace.setup.cancel": "Avbryt oppsettet",
  "workspace.setup.catalog.failed": "Kunne ikke laste inn flere tilkoblinger.",
  "workspace.setup.code.title": "Vesk Code",
  "workspace.setup.connectors": "Tilkoblinger",
  "workspace.setup.defaults_step.detail":
    "Nye chatter i {name} starter med disse innstillingene. Alle kan endre dem i hver chat.",
  "workspace.setup.defaults_step.save_failed": "Kunne ikke lagre innstillingene. Prøv igjen.",
  "workspace.setup.defaults_step.title": "Hva kan Vesk bruke i chatter?",
  "workspace.setup.memory": "Hukommelsen til Vesk",
  "workspace.setup.memory.description":
    "Det Vesk husker om arbeidsområdet, for alle medlemmene. Din personlige hukommelse forblir din.",
  "workspace.setup.models.coding": "Kodemodell",
  "workspace.setup.models.coding_detail": "Brukes til kodegjennomgang og klargjøring av pull requests.",
  "workspace.setup.people.detail": "Inviter folk med brukernavn, eller del lenken din.",
  "workspace.setup.resume.failed": "Kunne ikke laste inn arbeidsområdet ditt. Prøv igjen.",
  "workspace.setup.review.connect": "Fullfør og koble til kontoer",
  "workspace.setup.review.minimal": "Ingenting deles som standard",
  "workspace.setup.review.nobody": "Ingen ennå",
  "workspace.setup.review.none": "Ingen ennå",
  "workspace.setup.review.open": "Åpne arbeidsområdet",
  "workspace.setup.review.people": "Inviterte personer",
  "workspace.setup.review.personalized": "Noe deles som standard",
  "workspace.setup.review.preview": "Valgte verktøy",
  "workspace.setup.review.sharing": "Personopplysninger",
  "workspace.setup.review.title": "Se over {name}",
  "workspace.setup.review.tools": "Verktøy",
  "workspace.setup.review.tools_chosen": {
    zero: "{count} valgt",
    one: "{count} valgt",
    other: "{count} valgt",
  },
  "workspace.setup.stop.cancel": "Fortsett oppsettet",
  "workspace.setup.stop.confirm": "Avbryt oppsettet",
  "workspace.setup.stop.description":
    "{name} er allerede opprettet. Du kan gjøre ferdig oppsettet i innstillingene for arbeidsområdet.",
  "workspace.setup.stop.title": "Avbryte oppsettet av {name}?",
  "workspace.setup.tools.enabled": "{names} valgt",
  "workspace.setup.vesk.title": "Hva kan Vesk gjøre her?",
};
