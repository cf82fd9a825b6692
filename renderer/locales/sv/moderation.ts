import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { moderation as english } from "@/renderer/locales/en/moderation";

export const moderation: TranslationOf<typeof english, "sv"> = {
  "moderation.action.report": "Skicka anmälan",
  "moderation.block.confirmation": "Vill du blockera {name}?",
  "moderation.block.failure": "Det gick inte att blockera personen. Försök igen.",
  "moderation.block.message":
    "Du och {name} kommer inte att kunna skriva till varandra. Du kan häva blockeringen när du vill.",
  "moderation.composer.blocked": "Du har blockerat {name}.",
  "moderation.composer.unavailable": "Du kan inte skriva i den här chatten.",
  "moderation.details.title": "Vad hände?",
  "moderation.leave_suggestion.message": "Du kommer inte längre att se gruppens meddelanden.",
  "moderation.leave_suggestion.title": "Vill du lämna den här gruppen också?",
  "moderation.report.confirmation": "Du valde ”{reason}”.",
  "moderation.report.group_unavailable": "Gruppen finns inte kvar.",
  "moderation.report.loading": "Hämtar skäl",
  "moderation.report.message_note": "Den som tittar på ärendet kommer att se det här meddelandet.",
  "moderation.report.subject.group_chat": "Anmäl den här gruppen",
  "moderation.report.subject.image": "Anmäl den här bilden",
  "moderation.report.subject.message": "Anmäl det här meddelandet",
  "moderation.report.subject.user": "Anmäl den här personen",
  "moderation.report.subject.video": "Anmäl den här videon",
  "moderation.report.submit": "Vill du skicka anmälan?",
  "moderation.report_suggestion.message": "Om {name} har gjort något som inte är okej, berätta det för oss.",
  "moderation.report_suggestion.title": "Vill du anmäla {name} också?",
  "moderation.success.desc": "Tack. Vi tittar på det.",
  "moderation.success.title": "Anmälan har skickats",
  "moderation.unblock.failure": "Det gick inte att häva blockeringen. Försök igen.",
  "moderation.unblock.success": "Blockeringen är hävd",
  "public_profile.block": "Blockera",
  "public_profile.report": "Anmäl",
  "public_profile.unblock": "Häv blockering",
};
