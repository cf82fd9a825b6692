/*
 * Adds a protected account and an administrator to the state, then gives the administrator a group
 * chat and a direct chat. The two people passed in take part in these chats, so their accounts
 * have to exist before the call.
 */
import type { Account } from "@/stand-ins/service/accounts";
import { ADMINISTRATOR_PHONE_NUMBER, PROTECTED_PHONE_NUMBER } from "@/stand-ins/service/accounts";
import type { ChatState } from "./chat-state";
import { DAY, HOUR, openScene } from "./scene";

/** Whom a person can sign in as beside the ready account. Returns the administrator. */
export function addOtherAccounts(
  state: ChatState,
  { priya, jonas }: Readonly<{ priya: Account; jonas: Account }>,
): Account {
  state.accounts.add({
    id: "64a000000000000000000099",
    username: "morgan",
    display_name: "Morgan Hale",
    phone_number: PROTECTED_PHONE_NUMBER,
    email: "morgan@example.com",
    is_protected: true,
  });

  // Kept in a variable, unlike the account above, because both scenes and the caller need it.
  const dana = state.accounts.add({
    id: "64a000000000000000000002",
    username: "dana",
    display_name: "Dana Whitlock",
    phone_number: ADMINISTRATOR_PHONE_NUMBER,
    email: "dana@example.com",
    is_admin: true,
  });
  const release = openScene(state, [dana, priya, jonas], { kind: "group", title: "Release day" }, 2 * DAY);
  release.say(jonas, "The last build has been running since noon");
  release.say(dana, "No reports so far. Let’s go ahead");
  // This follows the last group message, so it covers both. No such call follows the direct
  // message below.
  release.read(dana);
  const withPriya = openScene(state, [priya, dana], { kind: "direct" }, 3 * HOUR);
  withPriya.say(priya, "Can you look at the log that I sent you?");
  return dana;
}
