import type { ReactNode } from "react";
import type { CallLine } from "@/renderer/calls/screen/call-view";
import { GROUP_CALL_COPY } from "@/renderer/calls/texts/group-call-copy";
import { PictureButton } from "@/renderer/design/composites/fields/picture-button";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { AnimatedText } from "@/renderer/design/foundation/content/animated-text";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import styles from "./call-header.module.css";

type Props = Readonly<{
  /** The thread's. */
  title?: string | undefined;
  picture?: ReactNode;
  line: CallLine | undefined;
  /** How many of the thread's people haven't accepted their invitation. Nobody rings them. */
  invited?: number | undefined;
  /** It opens the call's people, rather than the thread's details. */
  opens: boolean;
  onOpenDetails?: (() => void) | undefined;
  peopleShown?: boolean | undefined;
  onTogglePeople?: (() => void) | undefined;
}>;

export function CallTitleButton(props: Props) {
  const {
    title,
    picture,
    line,
    invited = 0,
    opens,
    onOpenDetails,
    peopleShown = false,
    onTogglePeople,
  } = props;
  const track = useTrackAction();
  const name = {
    picture,
    title: title || GROUP_CALL_COPY.title,
    subtitle: line && <CallHeaderLine {...line} invited={invited} />,
  };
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

function CallHeaderLine({ count, host, invited }: CallLine & Readonly<{ invited: number }>) {
  const rest = [invited > 0 && rendererCopy["members.invited"]({ count: invited }), host].filter(Boolean);
  return (
    <>
      {count && <AnimatedText>{count}</AnimatedText>}
      {count && rest.length > 0 && " · "}
      {rest.join(" · ")}
    </>
  );
}
