import { use } from "react";
import { flushSync } from "react-dom";
import type { AccountSession } from "@/renderer/account/account-session";
import { useAudioDeviceChoices } from "@/renderer/calls/devices/use-audio-device-choices";
import type { GroupCalls } from "@/renderer/calls/records/call-services";
import { GroupCall } from "@/renderer/calls/screen/group-call";
import type { NavStackHost } from "@/renderer/design/composites/dialogs/nav-stack-model";
import { CommandRegistryContext } from "@/renderer/design/foundation/shortcuts/use-command-shortcuts";
import { useIsGuest } from "@/renderer/pages/window-context/scope/workspace-scope";
import type { HostMedia } from "@/renderer/platform/host/host";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { useInvitedCount } from "@/renderer/threads/use-invited-count";
import { CallInvitePanel } from "./call-invite-panel";
import { GuestAdmissionRequests } from "./guest-admission-requests";
import { useShellCalls } from "./shell-calls";
import type { CallPanelState } from "./use-call-panel";
import { useCallThreadSummary } from "./use-call-thread-summary";

export { CallPeopleList } from "@/renderer/calls/screen/people/call-people-list";

type Props = Readonly<{
  session: AccountSession;
  media: HostMedia;
  groupCalls: GroupCalls;
  threadId: string;
  panel: CallPanelState;
  /** Where the pages land by which people are invited. */
  peopleHost: NavStackHost;
}>;

/** The screen of the open thread's call, joined to the panel beside it. */
export function CallScreen({ session, media, groupCalls, threadId, panel, peopleHost }: Props) {
  const { call, guests, audioDevices } = groupCalls;
  const { title, picture, callee, unread } = useCallThreadSummary(session, threadId);
  const commands = use(CommandRegistryContext);
  const { threads } = session.chat;
  // The summary follows it.
  const thread = threads.peek(threadId);
  const isGuest = useIsGuest(thread);

  const invited = useInvitedCount(threads, threadId, thread, true);
  const reach = [
    // For whoever writes beside the call, where the chat has no header.
    thread?.isWorkspaceVisible && panel.shown === "chat" && rendererCopy["thread_settings.visibility.public"],
    invited > 0 && rendererCopy["members.invited"]({ count: invited }),
  ];

  function openDetails() {
    // The thread's page answers the command, once it shows.
    flushSync(() => panel.show("chat"));
    commands?.run("details");
  }
  const screen = {
    call,
    callee,
    title,
    picture,
    unread,
    reach: reach.filter(Boolean).join(" · ") || undefined,
    chatShown: panel.shown === "chat",
    onToggleChat: () => panel.toggle("chat"),
    peopleShown: panel.shown === "people",
    onTogglePeople: () => panel.toggle("people"),
    onOpenDetails: thread?.callOnly ? undefined : openDetails,
    openScreenSettings: media.displayCapture?.openSettings,
    guestRequests: <GuestAdmissionRequests call={call} client={guests} />,
    nextCall: useNextCall(),
    invitePeople: !isGuest && (
      <CallInvitePanel
        key={threadId}
        threadId={threadId}
        host={peopleHost}
        isShown={panel.shown === "people"}
        show={() => panel.show("people")}
      />
    ),
  };
  return <GroupCall {...screen} audioDevices={useAudioDeviceChoices(audioDevices)} />;
}

/** The first that rings. */
function useNextCall() {
  const { rings, list } = useShellCalls();
  const [threadId, incoming] = rings ? ([...list.incomingCalls][0] ?? []) : [];
  if (threadId === undefined || !incoming) return undefined;
  return { threadId, line: incoming.line, onAnswer: () => list.onAnswerCall(threadId) };
}
