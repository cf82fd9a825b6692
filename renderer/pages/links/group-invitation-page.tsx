/*
 * Turns the token in a group's link into a preview, and draws a loading mark, a notice that the
 * link is unavailable, an error with a retry, or the card from which to join. The preview query
 * picks among these, and the join mutation adds to it once it has found the link unavailable. A
 * member of a group with a chat is led there by an effect, without pressing anything. Joining
 * leads to the chat too or, if the link's search asks for it, into the group's call.
 */
import { useQuery } from "@tanstack/react-query";
import { getRouteApi, useRouteContext, useRouter } from "@tanstack/react-router";
import { use, useEffect } from "react";
import type { GroupLinkPreview } from "@/renderer/chat/model/invitation";
import { TitleBlock } from "@/renderer/design/composites/dialogs/title-block";
import { AnalyticsScreen } from "@/renderer/design/foundation/analytics/analytics-screen";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { LoadingMark } from "@/renderer/design/foundation/brand/product-marks";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { ButtonRow } from "@/renderer/design/foundation/buttons/button-row";
import { AlertIcon, LinkIcon } from "@/renderer/design/foundation/icons/icons";
import { useUnseenFailure } from "@/renderer/design/foundation/notices/use-unseen-failure";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { WINDOW_TOP_STYLE } from "@/renderer/design/foundation/styles/style-sets";
import { useGroupCallOpening } from "@/renderer/pages/window-context/calls/call-contexts";
import { WindowDialogsContext } from "@/renderer/pages/window-context/window-dialogs";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { useSingleMutation } from "@/renderer/platform/query/use-single-mutation";
import { groupLinkPreviewQueryOptions } from "@/renderer/threads/thread-queries";
import styles from "./group-invitation.module.css";
import { GroupInvitationCard } from "./group-invitation-card";
import { threadAddress, useLeaveLink } from "./use-leave-link";

const route = getRouteApi("/_account/_application/_workspace/group/join/$token");

/** Where a group's link leads: to who is in the group, and a way into it or its call. */
export function GroupInvitationPage() {
  // The token is also the key below, so a link to another group starts with fresh state and
  // doesn't inherit the outcome of an earlier join.
  const { token } = route.useParams();
  return (
    <div className={classNames(styles.page, WINDOW_TOP_STYLE)}>
      <GroupInvitation key={token} token={token} />
    </div>
  );
}

function GroupInvitation({ token }: Readonly<{ token: string }>) {
  const { session } = useRouteContext({ from: "/_account" });
  const { threads } = session.chat;
  const openProfile = use(WindowDialogsContext)?.openPublicPersona;
  const leave = useLeaveLink();
  const router = useRouter();
  const opening = useGroupCallOpening();
  // Without `call` in the link's search this stays undefined, and joining then leads to the chat.
  const call = route.useSearch().call ? opening : undefined;
  const track = useTrackAction();
  const tellUnseen = useUnseenFailure();
  const { data, isPending, refetch } = useQuery(groupLinkPreviewQueryOptions(threads, token));
  const joining = useSingleMutation({
    async run() {
      // Remembered before the request, to be compared with the path after it. Both are read from
      // the router itself, as a value from a render could be stale by then.
      const { pathname } = router.latestLocation;
      const outcome = await threads.joinGroupLink(token);
      // Whoever has gone elsewhere meanwhile isn't taken into a call.
      if (outcome.kind !== "joined" || router.latestLocation.pathname !== pathname) return outcome;
      const openThread = () => leave(threadAddress(outcome.threadId));
      // The link outlives its call, and whoever is new to a group doesn't ring it. A call without a chat waits for the first.
      const enter = preview?.thread.callOnly ? call?.open : call?.join;
      // Awaited, so the join counts as pending until the person has been led away. When a call is
      // entered instead, a falsy answer becomes an error and so reaches `onError` and the card's
      // `hasFailed`.
      if (!enter) await openThread();
      else if (!enter(outcome.threadId, () => void openThread()))
        throw new Error("The call could not be opened");
      return outcome;
    },
    // A link that has become unavailable is an answer and not an error, so it arrives here. The
    // page itself reads the same outcome from `joining.data`.
    onSuccess: ({ kind }) =>
      kind === "unavailable" && tellUnseen({ message: rendererCopy["invitation.unavailable.title"] }),
    onError: (error) => tellUnseen({ detail: preview?.thread.title, error }),
  });

  // The mutation's callbacks above use this as well. They run only after a render has come past
  // this line, so the later declaration does no harm.
  const preview = data?.kind === "preview" ? data.preview : undefined;
  const ownThreadId = preview && isOpenToViewer(preview) ? preview.thread.id : undefined;
  // Depends on the id and not on the preview, so a refetch that brings a new object for the same
  // group doesn't lead away a second time.
  useEffect(() => {
    if (ownThreadId !== undefined) void leave(threadAddress(ownThreadId));
  }, [leave, ownThreadId]);

  const close = (
    <Button variant="secondary" onClick={track("close", () => leave())}>
      {rendererCopy["invitation.action.close"]}
    </Button>
  );
  // The mark also stays up while the effect above leads a member to their chat. Otherwise the card
  // would show for a moment to somebody who has already joined.
  if (isPending || ownThreadId !== undefined) {
    return <LoadingMark height={32} label={rendererCopy["invitation.loading"]} delayed />;
  }
  // Comes before the preview is looked at, because the query can still hold a preview from before
  // the join found the link unavailable.
  if (data?.kind === "unavailable" || joining.data?.kind === "unavailable") {
    return (
      <TitleBlock
        icon={LinkIcon}
        level={1}
        title={rendererCopy["invitation.unavailable.title"]}
        actions={close}
      >
        {rendererCopy["invitation.unavailable.description"]}
      </TitleBlock>
    );
  }
  // Reached when loading has ended without a preview, as after a failed request.
  if (!preview) {
    const retry = (
      <Button onClick={track("retry", () => refetch())}>{rendererCopy["common.action.retry"]}</Button>
    );
    return (
      <TitleBlock icon={AlertIcon} actions={<ButtonRow primary={retry}>{close}</ButtonRow>}>
        {rendererCopy["common.error.generic.desc"]}
      </TitleBlock>
    );
  }
  return (
    <AnalyticsScreen name="InvitationConversation" properties={{ thread_id: preview.thread.id }}>
      <GroupInvitationCard
        preview={preview}
        viewerId={session.account.profileId}
        joinsCall={call !== undefined}
        isJoining={joining.isPending}
        hasFailed={joining.isError}
        openProfile={openProfile && track("privacy_profile", openProfile)}
        onJoin={track("invitation_accept", () => joining.mutate())}
        onDecline={track("invitation_decline", () => leave())}
      />
    </AnalyticsScreen>
  );
}

/** A group that is only for calls has no chat to go to. */
const isOpenToViewer = ({ isMember, thread }: GroupLinkPreview) => isMember && !thread.callOnly;
