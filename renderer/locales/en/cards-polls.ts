import type { Catalogue } from "@/renderer/locales/catalogue";

export const cardsPolls = {
  "chat.poll.actions": "Poll actions",
  "chat.poll.close": "Close poll",
  "chat.poll.close_confirm": "Close it for everyone",
  // Beside the number of votes.
  "chat.poll.created_by": "by {name}",
  "chat.poll.failure.closed": "This poll has just been closed.",
  "chat.poll.failure.generic": "That didn’t work. Try again.",
  "chat.poll.option_votes": { zero: "{count} votes", one: "{count} vote", other: "{count} votes" },
  "chat.poll.privacy.anonymous": "Anonymous",
  "chat.poll.privacy.public": "Votes are visible",
  "chat.poll.retract_vote": "Take back vote",
  "chat.poll.someone": "Someone",
  "chat.poll.view_votes": "View votes",
  // A verb.
  "chat.poll.vote": "Vote",
  // Whoever has the link can open what it leads to.
  "sharing.copy_public_link": "Copy public link",
} as const satisfies Catalogue;
