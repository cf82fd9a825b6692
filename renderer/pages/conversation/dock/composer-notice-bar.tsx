/*
 * Turns the viewer's standing in a chat into a bar of at most two actions, and runs the one that
 * is pressed. `barOf` translates each kind of standing into plain data, the component draws it,
 * and `perform` carries an action out while `runningId` marks it. A returned text and a thrown
 * error both end in `fail`, which shows them in the bar and hands them to `tellUnseen`. Success
 * changes nothing here: the bar changes when the parent passes another `standing`.
 */
import { use, useState } from "react";
import { createLogger } from "@/packages/log/logger";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import type { IconComponent } from "@/renderer/design/foundation/icons/icon";
import { ArchiveIcon, CheckIcon, RestoreIcon } from "@/renderer/design/foundation/icons/icons";
import { useUnseenFailure } from "@/renderer/design/foundation/notices/use-unseen-failure";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { ARRIVAL_STYLES } from "@/renderer/design/foundation/styles/style-sets";
import { Text } from "@/renderer/design/foundation/typography/text";
import { ValidationMessage } from "@/renderer/design/foundation/typography/validation-message";
import type { Standing } from "@/renderer/pages/conversation/membership/standing";
import { InvitationPrivacyNote } from "@/renderer/pages/people/invitation-privacy-note";
import { WindowDialogsContext } from "@/renderer/pages/window-context/window-dialogs";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { typeToComingField } from "@/renderer/platform/typing-ahead";
import { DeclineQuestion } from "@/renderer/threads/decline-question";
import styles from "./conversation-dock.module.css";

const log = createLogger("conversation");

type BarAction = Readonly<{
  label: string;
  /**
   * Names the action in analytics and in the log, and is what `runningId` holds, so the two
   * actions of one bar need different ids.
   */
  elementId: string;
  icon?: IconComponent;
  /** Resolves to a text when it didn't work out. */
  run(): Promise<unknown>;
  /**
   * Shown when `run` rejects; without it the general error text is. A text that `run` resolves to
   * is shown as it is.
   */
  failure?: string;
  /** Whoever presses it may write from then on. */
  bringsField?: boolean;
  /** It can't be taken back. */
  asksFirst?: boolean;
}>;

type Bar = Readonly<{
  lead?: string;
  decline?: BarAction;
  accept?: BarAction;
  /** Whoever accepts is seen by people they may not know. */
  sharesProfile?: boolean;
  /**
   * Makes the buttons large, as for an invitation that can be declined.
   */
  isWide?: boolean;
}>;

/** Takes the composer's place while the viewer can't write, and offers the way out. */
export function ComposerNoticeBar({ standing, rowId }: Readonly<{ standing: Standing; rowId: string }>) {
  const track = useTrackAction();
  const openPersona = use(WindowDialogsContext)?.openPublicPersona;
  const [runningId, setRunningId] = useState<string>();
  const [error, setError] = useState<string>();
  const [isAsking, setAsking] = useState(false);
  const tellUnseen = useUnseenFailure();
  const { lead, decline, accept, sharesProfile, isWide } = barOf(standing);
  // When the standing changes to one whose decline doesn't ask, the question is closed during
  // rendering. Left true, `isAsking` would open it unprompted as soon as such a decline came back.
  if (isAsking && !decline?.asksFirst) setAsking(false);

  async function perform(action: BarAction): Promise<void> {
    const { label, elementId, run, failure } = action;
    // Has to come before `run`, so that what is typed while the action runs is meant for the
    // coming field. `fail` calls the returned function, as no field comes then.
    const stayHere = action.bringsField ? typeToComingField(rowId) : undefined;
    const fail = (message = rendererCopy["common.error.generic.desc"], cause?: unknown) => {
      stayHere?.();
      setError(message);
      tellUnseen({ message, detail: label, error: cause });
    };
    setRunningId(elementId);
    setError(undefined);
    try {
      const outcome = await run();
      // Any other outcome counts as success, also the `false` that joining an invitation can give.
      if (typeof outcome === "string") fail(outcome);
    } catch (cause) {
      log.warning("Could not change the standing in a chat", {
        metadata: { action: elementId },
        error: cause,
      });
      fail(failure, cause);
    }
    // Reached after a failure too, since `fail` doesn't throw, so the buttons can be pressed
    // again.
    setRunningId(undefined);
  }

  // While one action runs, its button shows as loading and the other is disabled. An action with
  // `asksFirst` only opens the question here; `perform` follows from its confirmation.
  const button = (action: BarAction, variant: "primary" | "secondary") => (
    <Button
      variant={variant}
      size={isWide ? "large" : "regular"}
      leading={action.icon && <action.icon size={16} />}
      loading={runningId === action.elementId}
      disabled={runningId !== undefined && runningId !== action.elementId}
      onClick={track(action.elementId, () => (action.asksFirst ? setAsking(true) : perform(action)))}
    >
      {action.label}
    </Button>
  );
  return (
    <div className={styles.column}>
      <ValidationMessage>{error}</ValidationMessage>
      {lead && <Text>{lead}</Text>}
      {(decline || accept) && (
        // “Accept” comes where “Unblock” was, perhaps under a second press.
        <div className={classNames(ARRIVAL_STYLES.seen, styles.buttons)} data-wide={isWide || undefined}>
          {decline && button(decline, "secondary")}
          {accept && button(accept, "primary")}
        </div>
      )}
      {sharesProfile && (
        <InvitationPrivacyNote openProfile={openPersona} disabled={runningId !== undefined} />
      )}
      {decline?.asksFirst && (
        <DeclineQuestion
          open={isAsking}
          onOpenChange={setAsking}
          onConfirm={track("invitation_decline_confirm", () => void perform(decline))}
        />
      )}
    </div>
  );
}

/**
 * There is no default case, so under strict type checks a new kind of standing fails to compile
 * until it gets its bar.
 */
function barOf(standing: Standing): Bar {
  switch (standing.kind) {
    case "invitation": {
      // Without `decline` there is a single button of regular size, and a chat that is gone is
      // explained by a different text.
      const { join, decline } = standing;
      return {
        isWide: decline !== undefined,
        decline: decline && {
          label: rendererCopy["invitation.action.decline"],
          elementId: "invitation_decline",
          run: decline,
          asksFirst: true,
        },
        accept: {
          label: rendererCopy["invitation.action.join"],
          elementId: "invitation_accept",
          bringsField: true,
          // Joining gives a text only for "unavailable". Any other result becomes `false`, which
          // `perform` doesn't take for a failure.
          run: async () =>
            (await join()) === "unavailable" &&
            // Only a public chat of a workspace can't be declined.
            rendererCopy[decline ? "invitation.unavailable.description" : "members.thread_unavailable"],
        },
        sharesProfile: true,
      };
    }
    // Archiving runs on the first press, unlike declining an invitation, which asks.
    case "pending":
      return {
        decline: archiving(standing.archive),
        accept: {
          label: rendererCopy["invitation.action.accept"],
          elementId: "accept_thread",
          bringsField: true,
          icon: CheckIcon,
          run: standing.accept,
        },
      };
    case "archived":
      return {
        accept: {
          label: rendererCopy["chat.restore"],
          elementId: "restore_thread",
          bringsField: true,
          icon: RestoreIcon,
          run: standing.restore,
          failure: rendererCopy["archived.restore_failed.title"],
        },
      };
    case "blocked": {
      const { name, unblock, archive } = standing;
      // Stays undefined where the chat can't be archived, and the button is left out.
      const decline = archive && archiving(archive);
      // With no way to unblock, the bar only says that writing is unavailable, and offers
      // archiving where it can.
      if (!unblock) return { lead: rendererCopy["moderation.composer.unavailable"], decline };
      // A failed `unblock` is turned into undefined, so `perform` ends normally and adds no second
      // message. `bringsField` is left out, since “Accept” may follow instead of the field.
      return {
        lead: rendererCopy["moderation.composer.blocked"]({ name }),
        decline,
        accept: {
          label: rendererCopy["public_profile.unblock"],
          elementId: "unblock",
          // It tells of its failure itself.
          run: () => unblock().catch(() => {}),
        },
      };
    }
  }
}

/**
 * Sets no `failure`, so a rejected `run` shows the general error text.
 */
const archiving = (run: BarAction["run"]): BarAction => ({
  label: rendererCopy["invitation.action.archive"],
  elementId: "archive_thread",
  icon: ArchiveIcon,
  run,
});
