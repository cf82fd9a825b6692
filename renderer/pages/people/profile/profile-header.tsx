/*
 * Draws the top of a profile: picture, name, handle, a presence line that comes and goes, and a
 * persona text that is fetched. The first parts come straight from the `Person` that is passed in,
 * so they show at once. The persona has a component of its own, which handles waiting, failure and
 * an empty answer without holding up the rest. That component is keyed by the person's id, so what
 * it remembers about waiting starts afresh for somebody else.
 */
import { useQuery } from "@tanstack/react-query";
import { useRouteContext } from "@tanstack/react-router";
import { type Ref, useState } from "react";
import { fullNameOf } from "@/renderer/chat/model/person-names";
import { Reveal } from "@/renderer/design/composites/dialogs/reveal";
import { Spinner } from "@/renderer/design/composites/fields/spinner";
import { Avatar } from "@/renderer/design/foundation/avatars/avatar";
import { AnimatedText } from "@/renderer/design/foundation/content/animated-text";
import { useLastDefined } from "@/renderer/design/foundation/hooks/use-last-defined";
import { ValidationMessage } from "@/renderer/design/foundation/typography/validation-message";
import { clientFor } from "@/renderer/platform/api/client-for";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { Person } from "@/renderer/platform/people/person";
import { createPublicPersonas, publicPersonaQuery } from "@/renderer/platform/people/public-personas";
import { usePresenceLabel } from "@/renderer/platform/presence/use-presence";
import styles from "./profile.module.css";

const AVATAR_PX = 88;

type Props = Readonly<{
  person: Person;
  /** What stands below can be pressed already, and stays where it is when the last line arrives. */
  keepsRoom?: boolean;
  /** It can take the focus. */
  ref?: Ref<HTMLDivElement>;
}>;

/** Who somebody is: their picture, their names, when they were here, and what the assistant tells of them. */
export function ProfileHeader({ person, keepsRoom = false, ref }: Props) {
  const { id, username, avatarUrl } = person;
  const name = fullNameOf(person);
  const presence = usePresenceLabel(id);
  // The last text stays while `Reveal` closes. With `presence` itself the line would be empty as
  // soon as it becomes undefined.
  const shownPresence = useLastDefined(presence);
  return (
    <div ref={ref} tabIndex={-1} className={styles.header}>
      <Avatar src={avatarUrl} name={name} seed={id} size={AVATAR_PX} />
      <div className={styles.identity}>
        <h2 className={styles.name}>
          <bdi>{name}</bdi>
        </h2>
        <p className={styles.line} dir="ltr">
          {rendererCopy["public_profile.handle"]({ username })}
        </p>
        <Reveal open={presence !== undefined}>
          {shownPresence && <AnimatedText className={styles.line}>{shownPresence}</AnimatedText>}
        </Reveal>
      </div>
      <PersonaLine key={id} userId={id} keepsRoom={keepsRoom} />
    </div>
  );
}

function PersonaLine({ userId, keepsRoom }: Readonly<{ userId: string; keepsRoom: boolean }>) {
  const { session } = useRouteContext({ from: "/_account" });
  const query = publicPersonaQuery(clientFor(session.api, createPublicPersonas), userId);
  // The person looks what others see after a change, which is in no answer of before.
  const isOwn = userId === session.account.profileId;
  // A stale time of zero makes a cached answer of one's own count as old at once, so mounting asks
  // again. The cached text is shown meanwhile, and a failed repeat keeps it, because
  // `isLoadingError` is true only when there was no data to begin with.
  const { data, isPending, isLoadingError } = useQuery(isOwn ? { ...query, staleTime: 0 } : query);
  // Only the value at mount counts, as `useState` ignores later ones. A text that was in the cache
  // gets neither the room nor the entering mark, while one that was waited for keeps both after it
  // has arrived.
  const [hadToWait] = useState(isPending);
  // React leaves out an attribute whose value is undefined, so only a line that follows the
  // spinner is marked.
  const entering = hadToWait ? "" : undefined;
  return hadToWait && keepsRoom ? <div className={styles.room}>{line()}</div> : line();

  function line() {
    if (isPending) return <Spinner label={rendererCopy["common.status.loading"]} />;
    if (isLoadingError) {
      return (
        <ValidationMessage className={styles.persona} data-entering={entering}>
          {rendererCopy["common.error.generic.desc"]}
        </ValidationMessage>
      );
    }
    return (
      data && (
        <p className={styles.persona} data-entering={entering} dir="auto">
          {data}
        </p>
      )
    );
  }
}
