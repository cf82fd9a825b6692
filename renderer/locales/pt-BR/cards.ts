/*
 * Holds text shared by various tool cards: requests addressed to another person, sending states
 * and step counts.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cards as english } from "@/renderer/locales/en/cards";

/**
 * `asked.others` and `asked.someone` are lowercase because they can take the place of `{name}`
 * inside a sentence: "O Vesk pediu a alguém para compartilhar a localização". In the counted
 * entries the adjective has to change with the noun, so 1 gives "1 passo concluído" and 4 gives "4
 * passos concluídos". `send.unknown` is kept apart from `send.failed` because an unconfirmed
 * message may still have gone out.
 */
export const cards: TranslationOf<typeof english, "pt-BR"> = {
  "chat.tool.apple_pass.count": {
    zero: "{count} tíquetes",
    one: "{count} tíquete",
    many: "{count} tíquetes",
    other: "{count} tíquetes",
  },
  "chat.tool.asked.connect": "O Vesk pediu a {name} para conectar {title}",
  "chat.tool.asked.fill": "O Vesk pediu a {name} para preencher {title}",
  "chat.tool.asked.others": "algumas pessoas",
  "chat.tool.asked.share": "O Vesk pediu a {name} para compartilhar {source}",
  "chat.tool.asked.share_contacts": "O Vesk pediu a {name} para compartilhar os contatos",
  "chat.tool.asked.share_location": "O Vesk pediu a {name} para compartilhar a localização",
  "chat.tool.asked.share_memory": "O Vesk pediu a {name} para compartilhar a memória pessoal",
  "chat.tool.asked.share_wallet": "O Vesk pediu a {name} para compartilhar algo do próprio Cofre",
  "chat.tool.asked.someone": "alguém",
  "chat.tool.browser.earlier_steps": {
    zero: "{count} passos anteriores",
    one: "{count} passo anterior",
    many: "{count} passos anteriores",
    other: "{count} passos anteriores",
  },
  "chat.tool.awaited": "{name} decide",
  "chat.tool.changed": "Isto mudou desde que você leu. Confira de novo.",
  "chat.tool.chosen": "Sua escolha",
  "chat.tool.send.failed": "Falha no envio",
  "chat.tool.send.sending": "Enviando…",
  "chat.tool.send.sent": "Enviado",
  "chat.tool.send.unknown": "Envio não confirmado",
  "chat.tool.steps_done": {
    zero: "{count} passos concluídos",
    one: "{count} passo concluído",
    many: "{count} passos concluídos",
    other: "{count} passos concluídos",
  },
};
