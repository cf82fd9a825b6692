import { memo, type RefObject, useEffect, useRef, useState } from "react";
import { useFocusSuccessor } from "@/renderer/design/composites/fields/use-focus-successor";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { IconButton } from "@/renderer/design/foundation/buttons/icon-button";
import { CloseIcon, RefreshIcon } from "@/renderer/design/foundation/icons/icons";
import { useOnDemand } from "@/renderer/design/foundation/on-demand/use-on-demand";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { watchSize } from "@/renderer/gpu/kit/watch-size";
import { ChatListContext, useChatListPart } from "@/renderer/pages/chat-list/chat-list-context";
import { isListSettled } from "@/renderer/pages/chat-list/model/chat-list-entries";
import type { ChatListDensity } from "@/renderer/pages/chat-list/model/chat-list-row";
import { useSectionMotion } from "@/renderer/pages/chat-list/motion/use-section-motion";
import sectionStyles from "@/renderer/pages/chat-list/top-section.module.css";
import { type Recipient, recipientKey } from "@/renderer/pages/people/directory/recipient";
import type { SuggestedPeople } from "@/renderer/pages/people/suggestions/use-people-suggestions";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { onDemand } from "@/renderer/platform/on-demand";
import styles from "./chat-list-suggestions.module.css";
import { useCalmArrival } from "./use-calm-arrival";

/** With the phone numbers' formats. */
const suggestionRow = onDemand(() => import("./people-suggestion-row"));

const NOBODY: readonly Recipient[] = [];

type Props = SuggestedPeople & Readonly<{ density: ChatListDensity }>;

/** A few people to write to or to invite, above the list. */
export function ChatListSuggestions(props: Props) {
  const { list, needle } = useChatListPart(ChatListContext);
  const hasArrived = useCalmArrival(props.suggestions.length > 0);
  if (!isListSettled(list) || needle !== "" || props.density === "orb") return null;
  return <SuggestionsSection {...props} suggestions={hasArrived ? props.suggestions : NOBODY} />;
}

// It stays while it is empty, so that it can grow with its first row and shrink after its last.
const SuggestionsSection = memo(function SuggestionsSection(props: Props) {
  const { density, suggestions, refreshing, onRefresh, onHide, onAct, onDismiss } = props;
  const track = useTrackAction();
  const row = useOnDemand(suggestionRow, suggestions.length > 0);
  const rows = useRef<HTMLUListElement>(null);
  const most = useMostShown(rows);
  const shown = row ? suggestions.slice(0, most) : NOBODY;
  const motion = useSectionMotion(shown.map(recipientKey).join("\n"));
  useFocusSuccessor(rows);

  const title = rendererCopy["threads.home.suggestions.title"];
  const hasRows = row && shown.length > 0;
  return (
    <section ref={motion} className={sectionStyles.section} aria-label={hasRows ? title : undefined}>
      {hasRows && (
        <div className={styles.header}>
          <div className={classNames(sectionStyles.heading, styles.heading)} aria-hidden>
            {title}
          </div>
          <IconButton
            label={rendererCopy["threads.home.suggestions.refresh"]}
            size="compact"
            disabled={refreshing}
            focusableWhenDisabled
            onClick={track("suggestions_refresh", () => onRefresh(shown))}
          >
            <RefreshIcon size={14} />
          </IconButton>
          <IconButton
            label={rendererCopy["threads.home.suggestions.hide"]}
            size="compact"
            onClick={track("suggestions_hide", onHide)}
          >
            <CloseIcon size={14} />
          </IconButton>
        </div>
      )}
      <ul ref={rows} className={styles.rows}>
        {row &&
          shown.map((suggestion) => (
            <row.PeopleSuggestionRow
              key={recipientKey(suggestion)}
              suggestion={suggestion}
              compact={density === "compact"}
              onAct={onAct}
              onDismiss={onDismiss}
            />
          ))}
      </ul>
    </section>
  );
});

const MOST_SHOWN = 3;
const LEAST_ROOM_PX = 430;
const ROOM_PX_PER_ROW = 100;

/** The chats keep most of the room that they share with the section. */
function useMostShown(rows: RefObject<HTMLElement | null>): number {
  const [most, setMost] = useState(0);
  useEffect(() => {
    const room = rows.current?.parentElement?.parentElement;
    if (!room) return;
    return watchSize(room, ({ height }) => {
      const fitting = Math.floor((height - LEAST_ROOM_PX) / ROOM_PX_PER_ROW);
      setMost(Math.min(Math.max(fitting, 0), MOST_SHOWN));
    });
  }, [rows]);
  return most;
}
