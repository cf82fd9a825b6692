/*
 * Shows the profile of the other person, or what stands in for it: a spinner, the title, or the
 * title with an error. The name of the current case goes to `Arrival`, which remounts and fades in
 * its content when that name changes.
 */
import type { ThreadMember } from "@/renderer/chat/model/members";
import { Spinner } from "@/renderer/design/composites/fields/spinner";
import { ValidationMessage } from "@/renderer/design/foundation/typography/validation-message";
import { Arrival } from "@/renderer/pages/chat-details/arrival";
import { ProfileHeader } from "@/renderer/pages/people/profile/profile-header";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import styles from "./identity.module.css";

type Props = Readonly<{
  peer: ThreadMember | undefined;
  /**
   * Counts only while there is no peer. A known peer stays as it is, without a new fade, even if
   * this changes.
   */
  members: "loading" | "known" | "failed";
  title: string;
}>;

/** Whom a direct chat is with. */
export function PeerIdentity({ peer, members, title }: Props) {
  return (
    <Arrival state={peer ? "peer" : members}>
      {peer ? (
        <ProfileHeader person={peer} />
      ) : (
        <div className={styles.identity}>
          {members === "loading" ? (
            <Spinner label={rendererCopy["thread_settings.loading_profile"]} />
          ) : (
            <h2 className={styles.title}>{title}</h2>
          )}
          {members === "failed" && (
            <ValidationMessage>{rendererCopy["common.error.generic.desc"]}</ValidationMessage>
          )}
        </div>
      )}
    </Arrival>
  );
}
