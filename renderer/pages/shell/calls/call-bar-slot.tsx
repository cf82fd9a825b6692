import type { AccountSession } from "@/renderer/account/account-session";
import type { GroupCalls } from "@/renderer/calls/records/call-services";
import { OngoingGroupCallBar } from "@/renderer/calls/status/ongoing-group-call-bar";
import { useLastDefined } from "@/renderer/design/foundation/hooks/use-last-defined";
import { useGroupCallOpening } from "@/renderer/pages/window-context/calls/call-contexts";
import { useShellCalls } from "./shell-calls";
import { useCallThreadSummary } from "./use-call-thread-summary";

type Props = Readonly<{ session: AccountSession; groupCalls: GroupCalls; compact: boolean }>;

/** The running call at the foot of the sidebar, from where a press leads back to it. */
export function CallBarSlot({ session, groupCalls, compact }: Props) {
  const threadId = useLastDefined(useShellCalls().joinedThreadId);
  const { title, picture } = useCallThreadSummary(session, threadId);
  const opening = useGroupCallOpening();
  return (
    <OngoingGroupCallBar
      call={groupCalls.call}
      {...{ title, picture, compact }}
      onOpen={() => threadId !== undefined && opening?.open(threadId)}
    />
  );
}
