import { getRouteApi, useRouteContext } from "@tanstack/react-router";
import { use, useEffect, useState } from "react";
import { createLogger } from "@/packages/log/logger";
import type { AccountSession } from "@/renderer/account/account-session";
import { TitleBlock } from "@/renderer/design/composites/dialogs/title-block";
import { CenterBox } from "@/renderer/design/composites/fields/center-box";
import { LoadingMark } from "@/renderer/design/foundation/brand/product-marks";
import { PersonIcon } from "@/renderer/design/foundation/icons/icons";
import { useCreateDirectChat } from "@/renderer/pages/people/moderation/use-profile-actions";
import { MemberProfile } from "@/renderer/pages/people/profile/member-profile";
import { useWorkspaceScope } from "@/renderer/pages/window-context/scope/workspace-scope";
import { WindowDialogsContext } from "@/renderer/pages/window-context/window-dialogs";
import { clientFor } from "@/renderer/platform/api/client-for";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { createPeopleDirectoryApi } from "@/renderer/platform/people/people-directory";
import type { Person } from "@/renderer/platform/people/person";
import { threadAddress, useLeaveLink } from "./use-leave-link";

const log = createLogger("profile-link");

const route = getRouteApi("/_account/_application/_workspace/user/$username");

/** Where the link to somebody's profile leads: to the chat with them. */
export function ProfileLinkPage() {
  const { username } = route.useParams();
  return <ProfileLink key={username} username={username} />;
}

/** What there is to show when the link led nowhere else. */
type Outcome = Readonly<{ kind: "unavailable" } | { kind: "profile"; person: Person }>;

function ProfileLink({ username }: Readonly<{ username: string }>) {
  const outcome = useProfileLink(username);
  if (outcome?.kind === "profile") return <ProfileLinkCard person={outcome.person} />;
  return (
    <CenterBox>
      {outcome ? (
        <TitleBlock icon={PersonIcon} level={1} title={rendererCopy["public_profile.unavailable_title"]}>
          {rendererCopy["public_profile.unavailable_message"]}
        </TitleBlock>
      ) : (
        <LoadingMark height={32} label={rendererCopy["common.status.loading"]} delayed />
      )}
    </CenterBox>
  );
}

/** The person's chat couldn't be opened, but they are there. */
function ProfileLinkCard({ person }: Readonly<{ person: Person }>) {
  const leave = useLeaveLink();
  const createDirectChat = useCreateDirectChat();
  const [isOpen, setOpen] = useState(true);
  // In a browser, a step back would only ask it to close as long as it is open.
  useEffect(() => {
    if (!isOpen) void leave();
  }, [isOpen, leave]);
  return (
    <MemberProfile
      open={isOpen}
      member={person}
      onOpenChange={setOpen}
      onMessage={() => createDirectChat(person.id, (threadId) => leave(threadAddress(threadId)))}
    />
  );
}

/** Leads on to the chat, or to the viewer's own profile. Nothing until it is known that there is no such way. */
function useProfileLink(username: string): Outcome | undefined {
  const { session } = useRouteContext({ from: "/_account" });
  const openPersona = use(WindowDialogsContext)?.openPublicPersona;
  const leave = useLeaveLink();
  const { workspaceId, settled } = useWorkspaceScope();
  const [outcome, setOutcome] = useState<Outcome>();

  useEffect(() => {
    if (!settled) return;
    if (isSameName(session.users.getSnapshot().username, username)) {
      // In a browser, a step back would only close what has opened.
      void leave().then(openPersona);
      return;
    }
    const visit = new AbortController();
    resolveProfileLink(session, username, workspaceId, visit.signal).then((found) => {
      if (visit.signal.aborted) return;
      if (found.kind === "chat") void leave(threadAddress(found.threadId));
      else setOutcome(found);
    });
    return () => visit.abort();
  }, [session, openPersona, leave, username, workspaceId, settled]);

  return outcome;
}

const isSameName = (one: string, other: string) => one.toLowerCase() === other.toLowerCase();

/** Never fails. What it answers after an abort means nothing. */
async function resolveProfileLink(
  { steadyApi, chat }: Pick<AccountSession, "steadyApi" | "chat">,
  username: string,
  workspaceId: string | undefined,
  signal: AbortSignal,
): Promise<Outcome | Readonly<{ kind: "chat"; threadId: string }>> {
  const report = (message: string) => (error: unknown) => {
    if (!signal.aborted) log.warning(message, { error });
  };
  const person = await clientFor(steadyApi, createPeopleDirectoryApi)
    .findByUsername(username, signal)
    .catch(report("Could not look up a profile link"));
  if (!person || signal.aborted) return { kind: "unavailable" };
  const threadId = await chat.threads
    .create({ kind: "direct", peerId: person.id, workspaceId })
    .catch(report("Could not open a profile link's direct chat"));
  return threadId ? { kind: "chat", threadId } : { kind: "profile", person };
}
