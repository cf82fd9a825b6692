/*
 * Italian text for pages reached through a link: chat invitations, public profiles, and joining a
 * workspace by invitation, by request or with an emailed code. The strings follow those routes, so
 * errors name the step that went wrong.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { links as english } from "@/renderer/locales/en/links";

/**
 * In with_names_more, {count} covers the people not listed in {names}: with Anna, Luca and a count
 * of 3 it reads «Con Anna, Luca e altre 3 persone», with 1 «e un’altra persona», and with 0 the
 * tail disappears. member_count instead states the whole number. Keep code.failed apart from
 * code.send_failed: the first concerns a code that was entered and did not work, the second one
 * that could not be sent. request_detail promises entry only after an admin agrees.
 */
export const links: TranslationOf<typeof english, "it"> = {
  "invitation.action.close": "Chiudi",
  "invitation.member_count": {
    zero: "Con {count} membri",
    one: "Con {count} membro",
    many: "Con {count} membri",
    other: "Con {count} membri",
  },
  "invitation.title": "Entra in {title}",
  "invitation.with_names": "Con {names}",
  "invitation.with_names_more": {
    zero: "Con {names}",
    one: "Con {names} e un’altra persona",
    many: "Con {names} e altre {count} persone",
    other: "Con {names} e altre {count} persone",
  },
  "links.app_unavailable": "Questa app non è in nessuna delle tue chat",
  "public_profile.unavailable_message": "Controlla il link e la connessione, poi riprova.",
  "public_profile.unavailable_title": "Impossibile aprire questo profilo",
  "workspace.invitation.accept": "Entra nello spazio di lavoro",
  "workspace.invitation.ask_admin":
    "Potrebbe essere scaduto. Riprova, o chiedine uno nuovo a un admin dello spazio di lavoro.",
  "workspace.invitation.code": "Codice",
  "workspace.invitation.failed": "Impossibile inviare il codice. Riprova.",
  "workspace.invitation.join_channels": "Entra nelle chat",
  "workspace.invitation.unavailable": "Impossibile aprire questo invito",
  "workspace.join.close_failed": "Impossibile chiudere questa pagina. Riprova.",
  "workspace.join.failed": "Non ha funzionato. Riprova.",
  "workspace.join.request_sent": "Richiesta inviata",
  "workspace.join.title": "Entra in {name}",
  "workspace.link.ask_to_join": "Chiedi di entrare",
  "workspace.link.open_failed": "Impossibile aprire questo spazio di lavoro",
  "workspace.link.request_detail": "Potrai entrare appena un admin dello spazio di lavoro dirà di sì.",
  "workspace.onboarding.code.failed": "Il codice non ha funzionato. Controllalo e riprova.",
  "workspace.onboarding.code.hint": "Invieremo un codice a {email}.",
  "workspace.onboarding.code.send_failed": "Impossibile inviare il codice. Riprova.",
  "workspace.onboarding.email.label": "Email di lavoro",
  "workspace.onboarding.email.other": "Un’altra email",
  "workspace.onboarding.email.title": "La tua email per {name}",
  "workspace.onboarding.email.verify_failed": "Impossibile confermare la tua email. Riprova.",
};
