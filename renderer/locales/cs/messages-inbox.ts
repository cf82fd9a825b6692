/*
 * Supplies the Czech text for showing and sending Messages conversations inside the app, including
 * setup hints and failures.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { messagesInbox as english } from "@/renderer/locales/en/messages-inbox";

/**
 * not_sent and unknown need different advice. The first is a definite failure and invites a retry;
 * the second says the text may already have gone, so sending again means clearing the field and
 * retyping. The limit of 4 000 characters is written into too_long and must follow any change to
 * the enforced one.
 */
export const messagesInbox: TranslationOf<typeof english, "cs"> = {
  "messages_inbox.automation":
    "Vesk nesmí odesílat přes aplikaci Zprávy. Změnit to můžete v Nastavení systému.",
  "messages_inbox.connect": "Chcete-li tyto chaty vidět, připojte v nastavení aplikaci Zprávy.",
  "messages_inbox.conversation": "Konverzace v aplikaci Zprávy",
  "messages_inbox.draft_unavailable":
    "Co tu máte rozepsané, nejde otevřít, takže je psaní v tomto chatu vypnuté.",
  "messages_inbox.enable": "Schránka Zpráv je vypnutá. Zapnout ji můžete v nastavení.",
  "messages_inbox.experiments": "Experimenty",
  "messages_inbox.flag.description": "Vaše SMS se zobrazují mezi chaty.",
  "messages_inbox.flag.title": "Schránka Zpráv",
  "messages_inbox.more_chats": "Další ze Zpráv",
  "messages_inbox.new_chat": "Nová SMS",
  "messages_inbox.not_sent": "Aplikace Zprávy to neodeslala. Zkuste to znovu.",
  "messages_inbox.recipient": "Telefonní číslo nebo e-mail",
  "messages_inbox.recipient_hint": "Jednoho člověka. Zahraniční číslo potřebuje předvolbu země.",
  "messages_inbox.refresh_failed": "Nejnovější obsah z aplikace Zprávy se nepodařilo načíst.",
  "messages_inbox.title": "Zprávy",
  "messages_inbox.too_long": "Je to příliš dlouhé. Použijte nejvýš 4 000 znaků.",
  "messages_inbox.unknown":
    "Tohle se už možná odeslalo. Chcete-li to odeslat znovu, vymažte pole a napište to nanovo.",
  "sharing.next": "Další",
};
