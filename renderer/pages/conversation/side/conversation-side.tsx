/*
 * Puts together the apps column, the dialog of members and the dialog for a new orb, each loaded
 * on demand and each with its own way to close. The column gets `side` and the other props as they
 * are, while `access` and `composer` are held back for the orb dialog. The column can ask for that
 * dialog through `onChangeOrb`, and what is sent there goes out through `composer.sendBeside`.
 */
import { useOnDemand } from "@/renderer/design/foundation/on-demand/use-on-demand";
import { useOpenedOnDemand } from "@/renderer/design/foundation/on-demand/use-opened-on-demand";
import type { ConversationParts } from "@/renderer/pages/conversation/conversation-parts";
import type { ConversationComposer } from "@/renderer/pages/conversation/dock/use-conversation-composer";
import type { ConversationAccess } from "@/renderer/pages/conversation/membership/conversation-access";
import type { RepliesInputs } from "@/renderer/pages/conversation/replies/replies-page";
import { onDemand } from "@/renderer/platform/on-demand";
import { useStorePart } from "@/renderer/platform/state/use-store";
import { appsColumn } from "./apps-column";
import { OPEN_WIDTH, RAIL_WIDTH } from "./rail-width";
import { useOrbPrompt } from "./use-orb-prompt";
import type { SidePanelState } from "./use-side-panel";

const membersDialog = onDemand(() => import("@/renderer/pages/chat-details/members/members-dialog"));
const changeOrbDialog = onDemand(() => import("./change-orb-dialog"));

type Props = Readonly<{
  parts: ConversationParts;
  access: ConversationAccess;
  side: SidePanelState;
  composer: ConversationComposer;
  replies: RepliesInputs;
  isBesideCall: boolean;
  onShowMessage(messageId: string): void;
}>;

/** What stands beside the conversation. It takes no room until there is an app or a pin, or something opens there. */
export function ConversationSide({ access, composer, ...props }: Props) {
  const { parts, side, isBesideCall } = props;
  const { column, thread, preferences } = parts;
  const { apps, page, isOpen, closeFront, members } = side;
  const orb = useOrbPrompt(page?.kind === "details", composer.focus);
  const sendKey = useStorePart(preferences.shortcuts, (settings) => settings.sendKey);
  // `closeFront` runs by way of `closeAll`, since a page on top may have something to ask before
  // the column goes.
  const openedColumn = useOpenedOnDemand(appsColumn, isOpen, () => column.closeAll(closeFront), {
    startsAtField: page?.kind === "replies",
  });
  // The rail needs the same code with nothing open, so the column is drawn with whichever of the
  // two hooks has it.
  const columnOfRail = useOnDemand(appsColumn, apps.showsRail);
  const loadedColumn = openedColumn ?? columnOfRail;
  const loadedMembers = useOpenedOnDemand(membersDialog, members.open, () => members.onOpenChange(false));
  const loadedOrb = useOpenedOnDemand(changeOrbDialog, orb.isOpen, () => orb.setOpen(false));
  return (
    <>
      {loadedColumn ? (
        <loadedColumn.ConversationAppsColumn {...props} onChangeOrb={() => orb.setOpen(true)} />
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
          canSend={access.takesSends}
          sendKey={sendKey}
          send={(text) => composer.sendBeside({ text })}
          onSent={() => {
            // Both belong in one go: `noteSent` asks for the focus to return to the composer, and
            // `useOrbPrompt` drops that wish in any render in which the details are open.
            // `closeFront` leaves either a begun reply or no front page, so the details are gone
            // by then.
            orb.noteSent();
            closeFront();
          }}
        />
      )}
    </>
  );
}
