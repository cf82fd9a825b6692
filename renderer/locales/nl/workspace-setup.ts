/*
 * Supplies the Dutch wording for creating a workspace and walking through its setup: name, email
 * address, picture, connections, chat defaults, people and a closing review. Creation and setup
 * are treated as separate stages, so a failed creation says that no workspace was made, while
 * later failures speak of a workspace that could not be opened or loaded. The `review` texts
 * summarise the choices, with short fillers for empty parts. The object is data alone, typed
 * against the English `workspaceSetup` catalogue.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { workspaceSetup as english } from "@/renderer/locales/en/workspace-setup";

/**
 * In the `workspace.setup.stop` dialog, `cancel` is the label for carrying on ("Doorgaan met
 * instellen") and `confirm` is the one that ends setup ("Instellen annuleren"). Swapping them
 * would make each button say the opposite of its key. The description tells the user that the
 * workspace already exists, so stopping does not undo its creation. All three `tools_chosen` forms
 * match because "gekozen" does not change with number: 0 gives "0 gekozen" and 1 gives "1
 * gekozen". In the review, `nobody` is worded for people and `none` for things, so they are not
 * interchangeable.
 */
export const workspaceSetup: TranslationOf<typeof english, "nl"> = {
  "workspace.invitation.joined": "Je bent nu lid",
  "workspace.invitation.open_failed": "De werkruimte kon niet worden geopend. Probeer het opnieuw.",
  "workspace.new.create_failed":
    "Je werkruimte is niet gemaakt. Controleer de naam, je e-mailadres en je verbinding en probeer het opnieuw.",
  "workspace.new.email_detail":
    "Vesk verstuurt vanaf dit adres, tenzij je een ander kiest. Het kan een mailbox zijn die je hebt gekoppeld, en bij Koppelingen kun je er meer toevoegen.",
  "workspace.new.email_title": "Welk e-mailadres gebruik je voor je werk?",
  "workspace.new.name_placeholder": "Je bedrijf of team",
  "workspace.new.name_title": "Geef je werkruimte een naam",
  "workspace.new.picture_save_failed": "De afbeelding is niet opgeslagen. Probeer het opnieuw.",
  "workspace.new.picture_unusable": "Deze afbeelding kan niet worden gebruikt. Kies een andere.",
  "workspace.new.sender_unavailable": "Je werkruimte is klaar, maar kan nog geen standaardafzender hebben.",
  "workspace.onboarding.tools.done": "Werkruimte openen",
  "workspace.onboarding.tools.stay": "Wat je hier koppelt, blijft in {name}.",
  "workspace.onboarding.tools.title": "Koppel de tools voor je werk",
  "workspace.setup.cancel": "Instellen annuleren",
  "workspace.setup.catalog.failed": "Meer koppelingen konden niet worden geladen.",
  "workspace.setup.code.title": "Vesk Code",
  "workspace.setup.connectors": "Koppelingen",
  "workspace.setup.defaults_step.detail":
    "Nieuwe chats in {name} beginnen met deze instellingen. Iedereen kan ze per chat wijzigen.",
  "workspace.setup.defaults_step.save_failed": "De instellingen zijn niet opgeslagen. Probeer het opnieuw.",
  "workspace.setup.defaults_step.title": "Wat mag Vesk in chats gebruiken?",
  "workspace.setup.memory": "Geheugen van Vesk",
  "workspace.setup.memory.description":
    "Wat Vesk over de werkruimte onthoudt, voor alle leden. Je persoonlijke geheugen blijft van jou.",
  "workspace.setup.models.coding": "Model voor programmeren",
  "workspace.setup.models.coding_detail": "Voor codereviews en pull requests",
  "workspace.setup.people.detail": "Nodig mensen uit met hun gebruikersnaam of deel je link.",
  "workspace.setup.resume.failed": "Je werkruimte kon niet worden geladen. Probeer het opnieuw.",
  "workspace.setup.review.connect": "Afronden en accounts koppelen",
  "workspace.setup.review.minimal": "Standaard wordt er niets gedeeld",
  "workspace.setup.review.nobody": "Nog niemand",
  "workspace.setup.review.none": "Nog geen",
  "workspace.setup.review.open": "Werkruimte openen",
  "workspace.setup.review.people": "Uitgenodigde mensen",
  "workspace.setup.review.personalized": "Standaard wordt er iets gedeeld",
  "workspace.setup.review.preview": "Gekozen tools",
  "workspace.setup.review.sharing": "Persoonlijke gegevens",
  "workspace.setup.review.title": "{name} nakijken",
  "workspace.setup.review.tools": "Tools",
  "workspace.setup.review.tools_chosen": {
    zero: "{count} gekozen",
    one: "{count} gekozen",
    other: "{count} gekozen",
  },
  "workspace.setup.stop.cancel": "Doorgaan met instellen",
  "workspace.setup.stop.confirm": "Instellen annuleren",
  "workspace.setup.stop.description":
    "{name} is al gemaakt. Je kunt het instellen afronden in de instellingen van de werkruimte.",
  "workspace.setup.stop.title": "Instellen van {name} annuleren?",
  "workspace.setup.tools.enabled": "Gekozen: {names}",
  "workspace.setup.vesk.title": "Wat mag Vesk hier doen?",
};
