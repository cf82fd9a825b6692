/*
 * Covers, in Czech, the requests in a chat to share accounts or to let Vesk use a verification
 * code. The type takes its keys from the English set.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsAccess as english } from "@/renderer/locales/en/cards-access";

/**
 * A known sender follows a colon ("Od: {sender}"), so the name needs no case ending, while an
 * unknown one has a full phrase of its own. The last key shares its prefix with texts in `access`
 * but belongs to this set.
 */
export const cardsAccess: TranslationOf<typeof english, "cs"> = {
  "chat.tool.access.accounts_description": "Vesk je může používat v tomto chatu.",
  "chat.tool.access.choose_accounts": "Vybrat účty",
  "chat.tool.access.share": "Sdílet",
  "chat.tool.access.shared": "Sdíleno: {source}",
  "chat.tool.access.status.declined": "Tato žádost je odmítnutá.",
  "chat.tool.access.status.expired": "Platnost této žádosti vypršela.",
  "chat.tool.access.status.waiting": "Vesk ještě vaši odpověď nedostal.",
  "messages.code_review.caution":
    "Kdo má tento kód, může se možná přihlásit jako vy. Sdílejte ho, jen pokud to Vesk dělá na vaši žádost.",
  "messages.code_review.failed": "Vaše odpověď se neodeslala. Zkuste to znovu.",
  "messages.code_review.label": "Schválení ověřovacího kódu",
  "messages.code_review.question": "Může Vesk použít tento kód pro {host}?",
  "messages.code_review.received": "Přijato {time}",
  "messages.code_review.sender": "Od: {sender}",
  "messages.code_review.unknown_sender": "Od neznámého odesílatele",
  "messages.code_review.use": "Použít kód",
  "thread_settings.access.connections.wallet_title": "Trezor",
};
