/*
 * Offers what can be done about another person: a caller's first button, sharing, blocking or
 * unblocking, and reporting. The relationship query decides what is offered, and a single `dialog`
 * state decides which of the two dialogs is open. Unblocking runs straight from its row, whereas
 * blocking and reporting go through their dialogs. It is meant for somebody other than the viewer,
 * which the caller has to check before rendering it.
 */
import { useRouteContext } from "@tanstack/react-router";
import { type ReactNode, useState } from "react";
import { fullNameOf } from "@/renderer/chat/model/person-names";
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { Row } from "@/renderer/design/composites/fields/row";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { BlockIcon, ReportIcon, ShareIcon } from "@/renderer/design/foundation/icons/icons";
import { BlockSuggestionDialog } from "@/renderer/pages/people/moderation/block-suggestion-dialog";
import { useRelationship } from "@/renderer/pages/people/moderation/relationship-query";
import { ReportDialog } from "@/renderer/pages/people/moderation/report-dialog";
import { useProfileActions } from "@/renderer/pages/people/moderation/use-profile-actions";
import { buildProfileLink } from "@/renderer/platform/account/own-links";
import { stripBidiMarks } from "@/renderer/platform/localization/messages";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { Person } from "@/renderer/platform/people/person";
import styles from "./profile.module.css";

type Props = Readonly<{
  person: Person;
  /** The first button. It goes when either has blocked the other. */
  primary?: ReactNode;
  /** Between the buttons and the rows. */
  children?: ReactNode;
  /** Rows after the last. */
  endRows?: ReactNode;
}>;

/** What the viewer can do about somebody else: share their profile, block and report them. */
export function ProfileSafety({ person, primary, children, endRows }: Props) {
  const { session } = useRouteContext({ from: "/_account" });
  const { unblock, share } = useProfileActions();
  // Until the relationship is known, or when it can't be had, both count as false, so the first
  // button and Block are offered. `hasBlocked` turns the row into Unblock, while `isBlockedBy`
  // does no more than hide the first button.
  const { hasBlocked = false, isBlockedBy = false } = useRelationship(session, person.id) ?? {};
  const track = useTrackAction();
  const [isUnblocking, setUnblocking] = useState(false);
  // One value for both dialogs, so they can't be open together. Either one closing sets it back to
  // undefined.
  const [dialog, setDialog] = useState<"block" | "report">();
  const { id, username } = person;

  // Marks the row as busy until the request settles. Which title the row has afterwards comes from
  // the relationship query and not from here.
  function runUnblock() {
    setUnblocking(true);
    // Passed for success and for failure alike. Without the second the row would stay busy after a
    // refusal, and the rejection would go unhandled.
    const settled = () => setUnblocking(false);
    // The person has been told of a failure.
    unblock(id).then(settled, settled);
  }

  return (
    <>
      <div className={styles.actions}>
        {!(hasBlocked || isBlockedBy) && primary}
        <Button
          variant="secondary"
          leading={<ShareIcon size={16} />}
          onClick={track("share", () => share(shareText(username)))}
        >
          {rendererCopy["public_profile.share"]}
        </Button>
      </div>
      {children}
      <OptionGroup>
        {/* One row, which keeps the focus as its meaning changes. */}
        <Row
          leading={<BlockIcon size={18} />}
          title={rendererCopy[hasBlocked ? "public_profile.unblock" : "public_profile.block"]}
          tone={hasBlocked ? "default" : "destructive"}
          busy={isUnblocking}
          aria-haspopup={hasBlocked ? undefined : "dialog"}
          onClick={hasBlocked ? track("unblock", runUnblock) : track("block", () => setDialog("block"))}
        />
        <Row
          leading={<ReportIcon size={18} />}
          title={rendererCopy["public_profile.report"]}
          aria-haspopup="dialog"
          onClick={track("report", () => setDialog("report"))}
        />
        {endRows}
      </OptionGroup>
      <BlockSuggestionDialog
        session={session}
        person={{ id, name: fullNameOf(person) }}
        open={dialog === "block"}
        onOpenChange={() => setDialog(undefined)}
      />
      <ReportDialog
        session={session}
        subject={{ kind: "user", userId: id }}
        open={dialog === "report"}
        onOpenChange={() => setDialog(undefined)}
      />
    </>
  );
}

function shareText(username: string): string {
  // The marks are taken out before the link is added, so the link goes out just as
  // `buildProfileLink` made it.
  const text = stripBidiMarks(rendererCopy["public_profile.share_text"]({ username }));
  return `${text}\n${buildProfileLink(username)}`;
}
