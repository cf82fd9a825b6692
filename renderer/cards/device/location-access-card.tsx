/*
 * Offers to share the viewer's location, in one of two forms. If the tool result holds an access
 * request, sharing approves it for the chat through sourceAccess, and otherwise this device
 * answers the one tool call. Where the device has location sharing, both forms take their step and
 * note from the same kind of snapshot, through locationStep and locationNote.
 */
import { useQuery } from "@tanstack/react-query";
import { createLogger } from "@/packages/log/logger";
import { accessRequestOf, hasAccessRequest } from "@/renderer/access/access-requests";
import { AccessRequestCard } from "@/renderer/cards/access/access-request-card";
import { CompactToolCard } from "@/renderer/cards/kit/compact-tool-card";
import { ToolCardText } from "@/renderer/cards/kit/tool-card-text";
import { useSingleFlight } from "@/renderer/cards/kit/use-single-flight";
import { phoneSourcesQuery } from "@/renderer/connectors/connector-queries";
import { createPhoneSourcesApi } from "@/renderer/connectors/phone-sources-api";
import { Notice } from "@/renderer/design/composites/fields/notice";
import { LocationIcon } from "@/renderer/design/foundation/icons/icons";
import { LocationShareError, type LocationSharing } from "@/renderer/device/location-sharing";
import { clientFor } from "@/renderer/platform/api/client-for";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { useOptionalStore, useStore } from "@/renderer/platform/state/use-store";
import { ToolAskNote } from "@/renderer/transcript/tools/tool-ask-note";
import type { ToolCardProps } from "@/renderer/transcript/tools/tool-card";
import { readAskedDevice } from "./asked-device";
import { DeviceShareButton } from "./device-share-button";
import type { LocationAccessHost } from "./location-access-cards";
import { locationNote, locationStep } from "./location-step";
import { ReadersNote } from "./readers-note";

type Props = ToolCardProps & LocationAccessHost;

const log = createLogger("location");

const ICON = <LocationIcon size={18} />;
const GLYPH = <LocationIcon size={14} />;

export function LocationAccessCard(props: Props) {
  const { state, context, location } = props;
  // Access requests go first, since they name their own recipients. The owner read below matters
  // only for results without one.
  if (hasAccessRequest(state.invocation.result?.content)) return <LocationRequestCard {...props} />;
  const { ownerId, threadId } = readAskedDevice(props);
  // A result that names no owner is treated as meant for the viewer.
  if (ownerId && ownerId !== context.viewerId)
    return <ToolAskNote memberIds={[ownerId]} asked={{ verb: "share", source: "location" }} glyph={GLYPH} />;
  // Without location sharing on this device there is nothing to press, so nothing shows.
  return location && <LocationShareCard {...{ location, threadId }} toolCallId={state.invocation.use.id} />;
}

/** For the chat from now on, and not only for this one answer. */
function LocationRequestCard({ state, context, sourceAccess, location, api }: Props) {
  const snapshot = useOptionalStore(location);
  // Runs only where this device has no location sharing of its own. The answer has three readings
  // below: true offers to share, false says that it takes a phone, and undefined, as while
  // loading, offers no step.
  const phone = useQuery({ ...phoneSourcesQuery(clientFor(api, createPhoneSourcesApi)), enabled: !location });
  // Others ask for it, too, so the answer can be there all the same.
  const isOnPhone = location ? undefined : phone.data?.has("location");
  const request = accessRequestOf({ state, context }, "location");
  async function share(): Promise<void> {
    // The order matters: if shareFresh rejects, the request isn't approved. Without location
    // sharing here, the approval follows directly.
    await location?.shareFresh();
    if (request) await sourceAccess.approve(request, { kind: "location" });
  }
  // The retry is for a first load that failed. When a later refetch fails, isLoadingError stays
  // false and the earlier data goes on deciding.
  return (
    <AccessRequestCard
      {...{ sourceAccess, request, context }}
      title={rendererCopy["location.title"]}
      icon={ICON}
      source="location"
      glyph={GLYPH}
      step={
        location && snapshot
          ? locationStep(snapshot, location, share)
          : isOnPhone && { label: rendererCopy["common.action.share"], act: share }
      }
      note={
        isOnPhone === false ? (
          <ToolCardText>{rendererCopy["connectors.status.phone_only"]}</ToolCardText>
        ) : !location && phone.isLoadingError ? (
          <Notice
            variant="line"
            action={{ label: rendererCopy["common.action.retry"], onClick: () => void phone.refetch() }}
          >
            {rendererCopy["common.error.generic.desc"]}
          </Notice>
        ) : (
          <>
            {snapshot && <ToolCardText>{locationNote(snapshot)}</ToolCardText>}
            <ReadersNote />
          </>
        )
      }
    />
  );
}

type ShareProps = Readonly<{ location: LocationSharing; threadId: string; toolCallId: string }>;

function LocationShareCard({ location, threadId, toolCallId }: ShareProps) {
  const snapshot = useStore(location);
  const { running, failure, run } = useSingleFlight({ detail: rendererCopy["location.title"] });
  // The set goes by tool call, so a share for one card doesn't mark another card in the same chat
  // as done.
  if (snapshot.sharedToolCallIds.has(toolCallId))
    return <CompactToolCard hugs title={rendererCopy["chat.tool.location.shared"]} icon={ICON} />;

  const step = locationStep(snapshot, location, () => location.answerCard(threadId, toolCallId));
  // No text means either that nothing failed or that the failure needs no words. Both leave the
  // notice out.
  const failureNote = failure && failureText(failure.error);

  function press(): void {
    // A step comes in two kinds. One with run is called directly, while act goes through the
    // single flight, which keeps the button busy and holds the failure for the notice.
    if ("run" in step) step.run();
    else
      run("share", step.act).catch((error) =>
        log.warning("Could not share this device's location", { error }),
      );
  }

  return (
    <CompactToolCard
      title={rendererCopy["location.title"]}
      icon={ICON}
      action={
        <DeviceShareButton
          isBusy={running !== undefined || ("loading" in step && step.loading === true)}
          element="tool_card_location_access"
          onPress={press}
        >
          {step.label}
        </DeviceShareButton>
      }
    >
      <ToolCardText>{locationNote(snapshot)}</ToolCardText>
      <ReadersNote />
      {failureNote && <Notice variant="line">{failureNote}</Notice>}
    </CompactToolCard>
  );
}

/** Where the system refuses, the card says so by itself. */
function failureText(error: unknown): string | undefined {
  // Errors of other kinds get the general message. Among location errors only "unavailable" has a
  // text of its own, and the rest give undefined.
  if (!(error instanceof LocationShareError)) return rendererCopy["common.error.generic.desc"];
  return error.reason === "unavailable" ? rendererCopy["location.error.unavailable"] : undefined;
}
