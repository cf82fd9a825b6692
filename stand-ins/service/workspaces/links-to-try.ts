/*
 * Fills the chat state with two workspaces and a group chat, then gives the ready account a
 * private chat where VESK posts one labelled link per line. The workspaces and the group come
 * first because the links are made from them. The returned object hands back the chat and both
 * workspaces for further use by the caller.
 */
import { WEB_DOMAIN } from "@/packages/app-config/service-addresses";
import type { Account } from "@/stand-ins/service/accounts";
import type { ChatState } from "@/stand-ins/service/chat/chat-state";
import { groupLink, LINK_SITE, newLinkToken } from "@/stand-ins/service/chat/invitation-actions";
import { DAY, openScene, VESK } from "@/stand-ins/service/chat/scene";
import { invitationLink, inviteByEmail } from "./email-invitations";
import { joinLink } from "./join-routes";
import { addWorkspace, enter } from "./workspace-actions";

type People = Readonly<Record<"dana" | "priya" | "jonas" | "noor" | "samir" | "elif", Account>>;

/** A chat of the ready account with a link of each kind, and what they lead to. */
export function addLinksToTry(state: ChatState, { dana, priya, jonas, noor, samir, elif }: People) {
  const robin = state.accounts.ready;
  const press = addWorkspace(state, dana, { name: "Harbour Press" });
  enter(state, press, priya, { role: "admin" });
  // Enters with the default role of member, so the join link made with jonas further down comes
  // from a plain member, while dana owns the workspace and priya is an admin.
  enter(state, press, jonas);
  const studio = addWorkspace(state, priya, { name: "Atelier Nord", asks_work_email: false });

  const swimmers = openScene(
    state,
    [noor, samir, jonas, priya],
    { kind: "group", title: "Sunday swimmers", main_color: "#3f9fb5" },
    2 * DAY,
  );
  swimmers.say(noor, "Eleven degrees and no wind. Who’s in?");

  const links = openScene(state, [robin], { kind: "private", title: "Links to try" }, 50 * DAY);
  // The whole list is built before the first message is posted. Its last token is handed to no
  // group or workspace here.
  for (const [text, link] of [
    ["A group that anybody can join", groupLink(state, swimmers.thread)],
    ["Somebody’s profile", `https://${WEB_DOMAIN}/@${elif.username}`],
    [
      "An invitation to another address, which needs a code",
      invitationLink(inviteByEmail(state, studio, "robin@atelier.example")),
    ],
    ["A workspace whose admins say who joins", joinLink(state, press, jonas)],
    ["A link that leads nowhere any more", `${LINK_SITE}/workspace/link/${newLinkToken(state)}`],
  ])
    links.say(VESK, `${text}: ${link}`);
  links.read(robin);
  return { thread: links, workspaces: { press, studio } };
}
