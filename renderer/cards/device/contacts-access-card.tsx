/*
 * Decides what a request for contacts looks like to the viewer. People who aren't asked see a
 * note, a result with an access request shows its status, and otherwise a card shares this
 * computer's contacts with the chat. That card takes its label, text and button from the contacts
 * part of the device store, and is done once the store lists its tool call as answered.
 */
import { type ReactNode, useState } from "react";
import { createLogger } from "@/packages/log/logger";
import { accessRequestOf, hasAccessRequest } from "@/renderer/access/access-requests";
import { AppArtwork } from "@/renderer/brands/app-artwork";
import { CompactToolCard } from "@/renderer/cards/kit/compact-tool-card";
import { ToolCardText } from "@/renderer/cards/kit/tool-card-text";
import { useSingleFlight } from "@/renderer/cards/kit/use-single-flight";
import { Notice } from "@/renderer/design/composites/fields/notice";
import { PieceOnDemand } from "@/renderer/design/foundation/on-demand/piece-on-demand";
import type { DeviceSourceState, DeviceSources } from "@/renderer/device/device-sources";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { useStorePart } from "@/renderer/platform/state/use-store";
import { ToolAskNote } from "@/renderer/transcript/tools/tool-ask-note";
import type { ToolCardProps } from "@/renderer/transcript/tools/tool-card";
import { ToolInvocationStatus } from "@/renderer/transcript/tools/tool-invocation-status";
import { readAskedDevice } from "./asked-device";
import type { AwaitedDevice } from "./contacts-access-cards";
import { DeviceShareButton } from "./device-share-button";
import { ReadersNote } from "./readers-note";

type Props = ToolCardProps & Readonly<{ device: AwaitedDevice }>;

const log = createLogger("device");

const ICON = <AppArtwork artwork="contacts" size={20} />;

export function ContactsAccessCard({ device, ...props }: Props) {
  const { state, context } = props;
  const { invocation } = state;
  const { ownerId, threadId } = readAskedDevice(props);
  const isRequest = hasAccessRequest(invocation.result?.content);
  // An access request names its recipients. Otherwise the owner in the result is asked, or the
  // viewer if there is no owner: an owner "a" seen by viewer "b" gives the note, and no owner
  // gives the card.
  const asked = isRequest ? accessRequestOf(props, "contacts")?.recipientIds : [ownerId ?? context.viewerId];
  // If the access request can't be read, there is nobody to name, so the note is skipped and the
  // status shows.
  if (asked && !asked.includes(context.viewerId)) {
    return (
      <ToolAskNote
        memberIds={asked}
        asked={{ verb: "share", source: "contacts" }}
        glyph={<AppArtwork artwork="contacts" size={16} />}
      />
    );
  }
  const status = <ToolInvocationStatus invocation={invocation} />;
  if (isRequest) return status;
  return (
    <PieceOnDemand piece={device}>
      {({ sources }) => (
        <ContactsShareCard {...{ sources, threadId, status }} toolCallId={invocation.use.id} />
      )}
    </PieceOnDemand>
  );
}

type ShareProps = Readonly<{
  sources: DeviceSources;
  threadId: string;
  toolCallId: string;
  /** Where the service doesn't take this computer's contacts. */
  status: ReactNode;
}>;

function ContactsShareCard({ sources, threadId, toolCallId, status }: ShareProps) {
  const contacts = useStorePart(sources, (snapshot) => snapshot.contacts);
  const { isSharing, hasFailed, share } = useContactsShare(sources, threadId, toolCallId);
  if (!contacts) return status;
  // This comes before the look at access, so an answered call still shows as shared if access is
  // denied later.
  if (contacts.answered.has(toolCallId))
    return <CompactToolCard hugs title={rendererCopy["chat.tool.contacts.shared"]} icon={ICON} />;
  // Denied access turns the press into a way to the settings. contactsAction tests the same value
  // for the label, and the two have to agree, or the button would do something other than it says.
  const isBlocked = contacts.access === "denied";
  return (
    <CompactToolCard
      title={rendererCopy["contacts.title"]}
      icon={ICON}
      action={
        <DeviceShareButton
          isBusy={isSharing || contacts.connecting || contacts.access === undefined}
          element="tool_card_device_access"
          onPress={() => void (isBlocked ? sources.openSettings("contacts") : share())}
        >
          {contactsAction(contacts)}
        </DeviceShareButton>
      }
    >
      <ToolCardText>
        {rendererCopy[isBlocked ? "chat.tool.contacts.blocked" : "onboarding.connections.contacts"]}
      </ToolCardText>
      <ReadersNote />
      {hasFailed && <Notice variant="line">{rendererCopy["contacts.error.title"]}</Notice>}
    </CompactToolCard>
  );
}

function contactsAction({ access, connected }: DeviceSourceState): string {
  if (access === "denied") return rendererCopy["settings.title"];
  // Allow appears only while access is undetermined and nothing is connected. Access that isn't
  // known yet gives the share label, on a button that is busy until it is known.
  const mustAsk = !connected && access === "undetermined";
  return rendererCopy[mustAsk ? "common.action.allow" : "common.action.share"];
}

function useContactsShare(sources: DeviceSources, threadId: string, toolCallId: string) {
  const { running, run } = useSingleFlight({ message: rendererCopy["contacts.error.title"] });
  const [hasFailed, setFailed] = useState(false);
  async function share(): Promise<void> {
    // The notice of an earlier try goes away before the next one starts.
    setFailed(false);
    try {
      // Without the await, a rejected share would slip past the catch below.
      await run("share", () => sources.shareContacts(threadId, toolCallId));
    } catch (error) {
      log.warning("Could not share this Mac's contacts with a chat", { error });
      // Where the system refuses, the card leads to its settings instead.
      setFailed(sources.getSnapshot().contacts?.access !== "denied");
    }
  }
  return { isSharing: running !== undefined, hasFailed, share };
}
