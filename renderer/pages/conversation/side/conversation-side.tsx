import type { Thread } from "@/renderer/chat/model/thread";
import { useOnDemand } from "@/renderer/design/foundation/on-demand/use-on-demand";
import { useOpenedOnDemand } from "@/renderer/design/foundation/on-demand/use-opened-on-demand";
import type { ThreadApps } from "@/renderer/pages/apps/chat/use-thread-apps-controller";
import type { RepliesInputs } from "@/renderer/pages/conversation/replies/replies-page";
import type { ConversationComposer } from "@/renderer/pages/conversation/use-conversation-composer";
import { onDemand } from "@/renderer/platform/on-demand";
import type { ShortcutSettings } from "@/renderer/platform/settings/shortcut-settings";
import type { Observable } from "@/renderer/platform/state/observable";
import { useStorePart } from "@/renderer/platform/state/use-store";
import type { PinRail } from "@/renderer/transcript/pins/pinned-message-list";
import { OPEN_WIDTH, RAIL_WIDTH } from "./rail-width";
import type { OrbPrompt } from "./use-orb-prompt";
import type { SidePanelState } from "./use-side-panel";

const appsColumn = onDemand(() => import("./conversation-apps-column"));
const membersDialog = onDemand(() => import("@/renderer/pages/chat-details/members/members-dialog"));
const changeOrbDialog = onDemand(() => import("./change-orb-dialog"));

type Props = Readonly<{
  side: SidePanelState;
  thread: Thread | undefined;
  apps: ThreadApps;
  orb: OrbPrompt;
  chat: ConversationComposer;
  canSend: boolean;
  shortcuts: Observable<ShortcutSettings>;
  replies: RepliesInputs;
  /** Absent while nothing is pinned. */
  pins: PinRail | undefined;
  isBesideCall: boolean;
}>;

/** What stands beside the conversation. It takes no room until there is an app or a pin, or something opens there. */
export function ConversationSide({
  side,
  thread,
  apps,
  orb,
  chat,
  canSend,
  shortcuts,
  replies,
  pins,
  isBesideCall,
}: Props) {
  const { column, isOpen, closeDetails, members } = side;
  const sendKey = useStorePart(shortcuts, (settings) => settings.sendKey);
  const openedColumn = useOpenedOnDemand(appsColumn, isOpen, () => column.closeAll(closeDetails));
  const columnOfRail = useOnDemand(appsColumn, apps.showsRail);
  const loadedColumn = openedColumn ?? columnOfRail;
  const loadedMembers = useOpenedOnDemand(membersDialog, members.open, () => members.onOpenChange(false));
  const loadedOrb = useOpenedOnDemand(changeOrbDialog, orb.isOpen, () => orb.setOpen(false));
  return (
    <>
      {loadedColumn ? (
        <loadedColumn.ConversationAppsColumn
          {...{ side, apps, replies, pins, isBesideCall }}
          onChangeOrb={() => orb.setOpen(true)}
        />
      ) : (
        // So that the messages don't move when the column comes.
        apps.showsRail &&
        !isBesideCall && <div style={{ flex: "none", inlineSize: isOpen ? OPEN_WIDTH : RAIL_WIDTH }} />
      )}
      {loadedMembers && thread && <loadedMembers.MembersDialog {...members} thread={thread} />}
      {loadedOrb && (
        <loadedOrb.ChangeOrbDialog
          open={orb.isOpen}
          onOpenChange={orb.setOpen}
          canSend={canSend}
          sendKey={sendKey}
          send={(text) => chat.sendBeside({ text })}
          onSent={() => {
            orb.noteSent();
            closeDetails();
          }}
        />
      )}
    </>
  );
}
