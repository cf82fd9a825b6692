import type { Catalogue } from "@/renderer/locales/catalogue";

/** What all families of the assistant's cards share. */
export const cards = {
  // Passes of Apple Wallet: tickets and cards.
  "chat.tool.apple_pass.count": { zero: "{count} passes", one: "{count} pass", other: "{count} passes" },
  "chat.tool.asked.connect": "Vesk asked {name} to connect {title}",
  "chat.tool.asked.fill": "Vesk asked {name} to fill in {title}",
  "chat.tool.asked.others": "some people",
  "chat.tool.asked.share": "Vesk asked {name} to share {source}",
  "chat.tool.asked.share_contacts": "Vesk asked {name} to share their contacts",
  "chat.tool.asked.share_location": "Vesk asked {name} to share their location",
  "chat.tool.asked.share_memory": "Vesk asked {name} to share what it remembers about them",
  "chat.tool.asked.share_wallet": "Vesk asked {name} to share something from their vault",
  // Takes the place of {name} in the other texts here. So does “some people”.
  "chat.tool.asked.someone": "someone",
  "chat.tool.browser.earlier_steps": {
    zero: "{count} earlier steps",
    one: "{count} earlier step",
    other: "{count} earlier steps",
  },
  // On something that only its owner can send or buy.
  "chat.tool.awaited": "{name} decides",
  "chat.tool.changed": "This has changed since you read it. Check it again.",
  "chat.tool.chosen": "Your choice",
  "chat.tool.send.failed": "Not sent",
  "chat.tool.send.sending": "Sending…",
  "chat.tool.send.sent": "Sent",
  "chat.tool.send.unknown": "May have been sent",
  "chat.tool.steps_done": {
    zero: "{count} steps done",
    one: "{count} step done",
    other: "{count} steps done",
  },
} as const satisfies Catalogue;
