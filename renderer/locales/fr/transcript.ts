import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { transcript as english } from "@/renderer/locales/en/transcript";

export const transcript: TranslationOf<typeof english, "fr"> = {
  "chat.history.failed": "Impossible de charger les messages. Réessaie.",
  "chat.text.code": "Code",
  "chat.text.done": "Fait : ",
  "chat.text.table": "Tableau",
  "chat.text.to_do": "À faire : ",
  "chat.transcript.announce.attachment": "{name} a envoyé une pièce jointe",
  "chat.transcript.announce.message": "{name} : {text}",
  "chat.transcript.label": "Messages",
  "chat.transcript.open_latest": "Aller aux derniers messages",
  "chat.transcript.scroll_to_newest": "Faire défiler jusqu’au dernier message",
  "chat.unsupported.title": "Ce message ne peut pas être affiché",
};
