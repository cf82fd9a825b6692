/*
 * Renders the call's heading as a picture button whose press depends on the props. When the title
 * opens the people and a toggle is given, it becomes an expandable button that shows or hides
 * them. Otherwise it opens the thread's details, or does nothing if there is no handler for that.
 * Both handlers run through the action tracker, and the same picture, title and subtitle serve
 * every case.
 */
import type { ReactNode } from "react";
import type { CallLine } from "@/renderer/calls/screen/call-view";
import { joinParts } from "@/renderer/calls/screen/people/call-people";
import { GROUP_CALL_COPY } from "@/renderer/calls/texts/group-call-copy";
import { PictureButton } from "@/renderer/design/composites/fields/picture-button";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { AnimatedText } from "@/renderer/design/foundation/content/animated-text";
import styles from "./call-header.module.css";

type Props = Readonly<{
  /** The thread's. */
  title?: string | undefined;
  picture?: ReactNode;
  /**
   * Without it there is no subtitle at all, so `reach` doesn't show either.
   */
  line: CallLine | undefined;
  /** Who else can read the thread, or hasn't accepted an invitation and so isn't rung. */
  reach?: string | undefined;
  /** It opens the call's people, rather than the thread's details. */
  opens: boolean;
  onOpenDetails?: (() => void) | undefined;
  peopleShown?: boolean | undefined;
  onTogglePeople?: (() => void) | undefined;
}>;

export function CallTitleButton(props: Props) {
  // `peopleShown` defaults to false so that `aria-expanded` still says "collapsed" when the caller
  // leaves it out.
  const { title, picture, line, reach, opens, onOpenDetails, peopleShown = false, onTogglePeople } = props;
  const track = useTrackAction();
  const name = {
    picture,
    title: title || GROUP_CALL_COPY.title,
    subtitle: line && <CallHeaderLine {...line} reach={reach} />,
  };
  // Both are needed: with `opens` set but no toggle, the title falls through to the thread's
  // details.
  if (opens && onTogglePeople) {
    return (
      <h1 data-call-panel="people" className={styles.title}>
        <PictureButton
          {...name}
          aria-expanded={peopleShown}
          onClick={track(peopleShown ? "call_people_hide" : "call_people_show", () => onTogglePeople())}
        />
      </h1>
    );
  }
  return (
    <h1 className={styles.title}>
      {onOpenDetails ? (
        <PictureButton
          {...name}
          aria-haspopup="dialog"
          onClick={track("thread_title", () => onOpenDetails())}
        />
      ) : (
        <PictureButton {...name} />
      )}
    </h1>
  );
}

/**
 * The separator needs text on both sides: a count alone, or reach and host alone, stand without
 * it. Only the count is animated.
 */
function CallHeaderLine({ count, host, reach }: CallLine & Pick<Props, "reach">) {
  const rest = joinParts([reach, host]);
  return (
    <>
      {count && <AnimatedText>{count}</AnimatedText>}
      {count && rest && " · "}
      {rest}
    </>
  );
}
