/*
 * European Portuguese text shared by several kinds of card: requests put to other people, step
 * counts, sending status and choices. Sending has separate wording for in progress, sent, failed
 * and unconfirmed, so an unknown outcome is not shown as a failure.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cards as english } from "@/renderer/locales/en/cards";

/**
 * The asked sentences put {name} straight after "pediu a" with no article, so they need no gender.
 * "alguém" and "algumas pessoas" fit the same slot: "O assistente pediu a alguém para…" still
 * reads correctly. share_wallet says "próprio Cofre" because the vault belongs to the person
 * asked, not to the reader. In the counted entries the adjective changes with the noun: 1 gives "1
 * passo concluído" and 4 gives "4 passos concluídos".
 */
export const cards: TranslationOf<typeof english, "pt-PT"> = {
  "chat.tool.apple_pass.count": {
    zero: "{count} passes",
    one: "{count} passe",
    many: "{count} passes",
    other: "{count} passes",
  },
  "chat.tool.asked.connect": "O Vesk pediu a {name} para ligar {title}",
  "chat.tool.asked.fill": "O Vesk pediu a {name} para preencher {title}",
  "chat.tool.asked.others": "algumas pessoas",
  "chat.tool.asked.share": "O Vesk pediu a {name} para partilhar {source}",
  "chat.tool.asked.share_contacts": "O Vesk pediu a {name} para partilhar os contactos",
  "chat.tool.asked.share_location": "O Vesk pediu a {name} para partilhar a localização",
  "chat.tool.asked.share_memory":
    "O Vesk pediu a {name} autorização para partilhar o que sabe a seu respeito",
  "chat.tool.asked.share_wallet": "O Vesk pediu a {name} para partilhar algo do próprio Cofre",
  "chat.tool.asked.someone": "alguém",
  "chat.tool.browser.earlier_steps": {
    zero: "{count} passos anteriores",
    one: "{count} passo anterior",
    many: "{count} passos anteriores",
    other: "{count} passos anteriores",
  },
  "chat.tool.awaited": "{name} decide",
  "chat.tool.changed": "Isto mudou desde que o leste. Verifica novamente.",
  "chat.tool.chosen": "A tua escolha",
  "chat.tool.send.failed": "Falha no envio",
  "chat.tool.send.sending": "A enviar…",
  "chat.tool.send.sent": "Enviado",
  "chat.tool.send.unknown": "Envio não confirmado",
  "chat.tool.steps_done": {
    zero: "{count} passos concluídos",
    one: "{count} passo concluído",
    many: "{count} passos concluídos",
    other: "{count} passos concluídos",
  },
};
