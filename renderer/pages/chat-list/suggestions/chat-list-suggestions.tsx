import { memo, type RefObject, useEffect, useLayoutEffect, useRef, useState } from "react";
import { isListSettled } from "@/renderer/chat/threads/list-reader";
import { useFocusSuccessor } from "@/renderer/design/composites/fields/use-focus-successor";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { IconButton } from "@/renderer/design/foundation/buttons/icon-button";
import { CloseIcon, RefreshIcon } from "@/renderer/design/foundation/icons/icons";
import { useOnDemand } from "@/renderer/design/foundation/on-demand/use-on-demand";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { watchSize } from "@/renderer/gpu/kit/watch-size";
import { ChatListContext, useChatListPart } from "@/renderer/pages/chat-list/chat-list-context";
import type { ChatListDensity } from "@/renderer/pages/chat-list/model/chat-list-row";
import { ROW_METRICS } from "@/renderer/pages/chat-list/model/row-metrics";
import { useSectionMotion } from "@/renderer/pages/chat-list/motion/use-section-motion";
import sectionStyles from "@/renderer/pages/chat-list/top-section.module.css";
import { type Recipient, recipientKey } from "@/renderer/pages/people/directory/recipient";
import type { SuggestedPeople } from "@/renderer/pages/people/suggestions/use-people-suggestions";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { onDemand } from "@/renderer/platform/on-demand";
import { whenPageRests } from "@/renderer/platform/when-page-rests";
import styles from "./chat-list-suggestions.module.css";

/** With the phone numbers' formats, which no start waits for. */
const suggestionRow = onDemand(() => import("./people-suggestion-row"));

const NOBODY: readonly Recipient[] = [];

type Props = SuggestedPeople & Readonly<{ density: ChatListDensity }>;

/** A few people to write to or to invite, above the list. */
export function ChatListSuggestions(props: Props) {
  const { list, needle } = useChatListPart(ChatListContext);
  if (!isListSettled(list) || needle !== "" || props.density === "orb") return null;
  return <SuggestionsSection {...props} />;
}

// It stays while it is empty, so that it can grow with its first row and shrink after its last.
const SuggestionsSection = memo(function SuggestionsSection(props: Props) {
  const { density, suggestions, refreshing, onRefresh, onHide, onAct, onDismiss } = props;
  const track = useTrackAction();
  const [isPageAtRest, setPageAtRest] = useState(false);
  useEffect(() => void whenPageRests().then(() => setPageAtRest(true)), []);
  const [isRowMissing, setRowMissing] = useState(false);
  const row = useOnDemand(suggestionRow, isPageAtRest && suggestions.length > 0, () => setRowMissing(true));
  const rows = useRef<HTMLUListElement>(null);
  const most = useMostShown(rows);
  const shown = isRowMissing ? NOBODY : suggestions.slice(0, most);
  const motion = useSectionMotion(shown.map(recipientKey).join("\n"));
  useFocusSuccessor(rows);

  const title = rendererCopy["threads.home.suggestions.title"];
  const hasRows = shown.length > 0;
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
        {shown.map((suggestion) =>
          row ? (
            <row.PeopleSuggestionRow
              key={recipientKey(suggestion)}
              suggestion={suggestion}
              compact={density === "compact"}
              onAct={onAct}
              onDismiss={onDismiss}
            />
          ) : (
            // The chats have their places while it loads.
            <li key={recipientKey(suggestion)} style={{ blockSize: ROW_METRICS[density].height }} />
          ),
        )}
      </ul>
    </section>
  );
});

const MOST_SHOWN = 3;
const LEAST_ROOM_PX = 495;
const ROOM_PX_PER_ROW = 100;

/**
 * The chats keep most of the room that they share with the section. All that the column has below its top counts, also what a
 * call's bar takes at its end: the chats would move as somebody has hung up and is about to open one.
 */
function useMostShown(rows: RefObject<HTMLElement | null>): number {
  const [most, setMost] = useState(0);
  useLayoutEffect(() => {
    const room = rows.current?.parentElement?.parentElement;
    if (!room) return;
    const measure = () => {
      const height = (room.offsetParent?.clientHeight ?? 0) - room.offsetTop;
      const fitting = Math.floor((height - LEAST_ROOM_PX) / ROOM_PX_PER_ROW);
      setMost(Math.min(Math.max(fitting, 0), MOST_SHOWN));
    };
    // What is watched is told too late for the first frame.
    measure();
    return watchSize(room, measure);
  }, [rows]);
  return most;
}
