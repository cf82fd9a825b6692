/*
 * Carries the Danish text for creating a workspace and setting it up: name, picture and work
 * email, then tools, people, chat defaults and memory, and a review before opening it. Most saving
 * and loading steps have their own failure text. A further set handles leaving the setup partway
 * through.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { workspaceSetup as english } from "@/renderer/locales/en/workspace-setup";

/**
 * In the stop dialog, cancel means cancelling the dialog, so its text is "Fortsæt opsætning";
 * confirm is the one that ends setup, with the same text as workspace.setup.cancel. Swapping them
 * would invert the user's choice. The description says the workspace already exists, so stopping
 * does not undo it. Likewise, sender_unavailable reports a workspace that is ready but lacks a
 * default sender, unlike create_failed, where nothing was created. In the review, minimal means
 * nothing is shared by default and personalized means something is. "Valgt" fits all counts: "1
 * valgt", "4 valgt".
 */
export const workspaceSetup: TranslationOf<typeof english, "da"> = {
  "workspace.invitation.joined": "Du er blevet medlem",
  "workspace.invitation.open_failed": "Arbejdsområdet kunne ikke åbnes. Prøv igen.",
  "workspace.new.create_failed":
    "Dit arbejdsområde blev ikke oprettet. Tjek navnet, din mail og din forbindelse, og prøv igen.",
  "workspace.new.email_detail":
    "Vesk sender fra denne adresse, medmindre du vælger en anden. Det kan være en postkasse, du har forbundet, og du kan tilføje flere under Forbindelser.",
  "workspace.new.email_title": "Hvilken mail bruger du på arbejdet?",
  "workspace.new.name_placeholder": "Din virksomhed eller dit team",
  "workspace.new.name_title": "Giv dit arbejdsområde et navn",
  "workspace.new.picture_save_failed": "Billedet blev ikke gemt. Prøv igen.",
  "workspace.new.picture_unusable": "Dette billede kan ikke bruges. Vælg et andet.",
  "workspace.new.sender_unavailable":
    "Dit arbejdsområde er klar, men det kan ikke få en standardafsender endnu.",
  "workspace.onboarding.tools.done": "Åbn arbejdsområde",
  "workspace.onboarding.tools.stay": "Det, du forbinder her, bliver i {name}.",
  "workspace.onboarding.tools.title": "Forbind dine arbejdsværktøjer",
  "workspace.setup.cancel": "Annuller opsætning",
  "workspace.setup.catalog.failed": "Flere forbindelser kunne ikke indlæses.",
  "workspace.setup.code.title": "Vesk Code",
  "workspace.setup.connectors": "Forbindelser",
  "workspace.setup.defaults_step.detail":
    "Nye chats i {name} begynder med disse indstillinger. Alle kan ændre dem i hver chat.",
  "workspace.setup.defaults_step.save_failed": "Indstillingerne blev ikke gemt. Prøv igen.",
  "workspace.setup.defaults_step.title": "Hvad må Vesk bruge i chats?",
  "workspace.setup.memory": "Vesks hukommelse",
  "workspace.setup.memory.description":
    "Det, Vesk husker om arbejdsområdet, for alle medlemmer. Din personlige hukommelse forbliver din.",
  "workspace.setup.models.coding": "Kodemodel",
  "workspace.setup.models.coding_detail": "Til kodegennemgang og pull requests",
  "workspace.setup.people.detail": "Inviter folk med deres brugernavn, eller del dit link.",
  "workspace.setup.resume.failed": "Dit arbejdsområde kunne ikke indlæses. Prøv igen.",
  "workspace.setup.review.connect": "Gør færdig, og forbind konti",
  "workspace.setup.review.minimal": "Intet deles som standard",
  "workspace.setup.review.nobody": "Ingen endnu",
  "workspace.setup.review.none": "Ingen endnu",
  "workspace.setup.review.open": "Åbn arbejdsområde",
  "workspace.setup.review.people": "Inviterede personer",
  "workspace.setup.review.personalized": "Noget deles som standard",
  "workspace.setup.review.preview": "Valgte værktøjer",
  "workspace.setup.review.sharing": "Personlige data",
  "workspace.setup.review.title": "Gennemse {name}",
  "workspace.setup.review.tools": "Værktøjer",
  "workspace.setup.review.tools_chosen": {
    zero: "{count} valgt",
    one: "{count} valgt",
    other: "{count} valgt",
  },
  "workspace.setup.stop.cancel": "Fortsæt opsætning",
  "workspace.setup.stop.confirm": "Annuller opsætning",
  "workspace.setup.stop.description":
    "{name} er allerede oprettet. Du kan gøre opsætningen færdig i indstillingerne for arbejdsområdet.",
  "workspace.setup.stop.title": "Vil du annullere opsætningen af {name}?",
  "workspace.setup.tools.enabled": "Valgt: {names}",
  "workspace.setup.vesk.title": "Hvad må Vesk gøre her?",
};
