/*
 * Lets a person search emoji and pick one, and hands the pick to the owner, or `undefined` when
 * the current one is picked again. The loaded data and the query make one layout, which the grid
 * draws and the arrow keys walk. The keys are handled in the search field: the active cell is
 * plain state, which the field names through `aria-activedescendant`. Enter and the grid both end
 * in `pick`, which records the choice before it reports it.
 */
import { type KeyboardEvent, useCallback, useEffect, useId, useMemo, useRef, useState } from "react";
import { isEscape } from "@/renderer/design/composites/events/escape-key";
import { LoadingDots } from "@/renderer/design/foundation/content/loading-dots";
import { inlineDirectionSign } from "@/renderer/design/foundation/hooks/inline-direction-sign";
import { SearchIcon } from "@/renderer/design/foundation/icons/icons";
import { textDirectionOf } from "@/renderer/design/foundation/typography/text-direction-of";
import { isComposing } from "@/renderer/platform/localization/is-composing";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { searchEmoji } from "./emoji-data";
import { type ActiveCell, EmojiGrid, emojiCellId } from "./emoji-grid";
import { type EmojiLayout, type EmojiPlace, layOutEmoji, placeBelow, placeBeside } from "./emoji-layout";
import styles from "./emoji-picker.module.css";
import { useRecordRecentEmoji } from "./emoji-usage-context";
import { stripVariationSelectors } from "./strip-variation-selectors";
import { useEmojiData } from "./use-emoji-data";

export type EmojiChoice = Readonly<{
  value?: string;
  /** Picking the current emoji again clears it. */
  onValueChange(emoji: string | undefined): void;
}>;

type Props = EmojiChoice &
  Readonly<{
    /** Takes the height that its column has left. */
    fills?: boolean;
    /** Has the focus go to the search whenever this turns true. */
    isChosen?: boolean;
  }>;

export function EmojiPicker({ value, onValueChange, fills, isChosen = false }: Props) {
  const gridId = useId();
  const data = useEmojiData();
  const record = useRecordRecentEmoji();
  const [query, setQuery] = useState("");
  // Unset until typing, an arrow key or the grid gives a place, so Enter picks nothing in a picker
  // just opened.
  const [active, setActive] = useState<ActiveCell>();
  // While the data is still "loading" or has "failed", the layout is made of an empty list. Kept
  // in a memo, so that moving the active cell doesn't search again.
  const layout = useMemo(
    () => layOutEmoji(typeof data === "string" ? [] : searchEmoji(data, query)),
    [data, query],
  );
  // The owner's value may carry variation selectors, so it is compared without them here, in the
  // grid and in `pick`.
  const selected = value && stripVariationSelectors(value);
  // A place that the current layout no longer has gives `undefined`: the field then names no
  // active cell and Enter picks nothing.
  const activeEmoji = active && layout.rows[active.row]?.emojis[active.column];
  const hasRows = layout.rows.length > 0;
  const field = useRef<HTMLInputElement>(null);
  // Also runs on mount, so a picker that starts out chosen takes the focus. Turning false leaves
  // the focus where it is.
  useEffect(() => {
    if (isChosen) field.current?.focus();
  }, [isChosen]);

  const pick = useCallback(
    (emoji: string) => {
      // With "❤" selected, picking "❤" followed by U+FE0F counts as the same emoji and clears it.
      // `record` ignores `undefined`, so clearing isn't counted as a use.
      const result = stripVariationSelectors(emoji) === selected ? undefined : emoji;
      record(result);
      onValueChange(result);
    },
    [selected, record, onValueChange],
  );

  function search(text: string) {
    setQuery(text);
    // The first result becomes active at once, so that Enter picks it without an arrow key. A
    // query of spaces alone makes no cell active.
    setActive(text.trim() ? { ...FIRST_PLACE, by: "keyboard" } : undefined);
  }

  function steer(event: KeyboardEvent) {
    // Shift with an arrow must go on selecting text in the field, and the keys of a composition
    // belong to the input method.
    if (isComposing(event.nativeEvent) || event.shiftKey || event.altKey || event.ctrlKey || event.metaKey)
      return;
    // Movement is tried first; a key that doesn't move falls through to Escape and Enter. Escape
    // with an empty query returns unprevented, so that a popup around the picker can still close
    // on it.
    const place = placeAfterKey(event, layout, active);
    if (place) setActive({ ...place, by: "keyboard" });
    else if (isEscape(event) && query) search("");
    // Even with nothing to pick, Enter must not submit a form around the picker.
    else if (event.key !== "Enter") return;
    else if (activeEmoji) pick(activeEmoji.emoji);
    event.preventDefault();
  }

  // The status element stays mounted even when it is empty, because screen readers announce
  // changes inside a live region that is already there.
  return (
    <div className={styles.picker} data-fills={fills || undefined}>
      <label className={styles.search}>
        <SearchIcon />
        <input
          ref={field}
          type="text"
          role="combobox"
          aria-label={rendererCopy["controls.emoji.search"]}
          aria-haspopup="grid"
          aria-autocomplete="list"
          aria-expanded={hasRows}
          aria-controls={hasRows ? gridId : undefined}
          aria-activedescendant={activeEmoji && emojiCellId(gridId, active)}
          autoComplete="off"
          spellCheck={false}
          dir={textDirectionOf(query)}
          placeholder={rendererCopy["common.search.placeholder"]}
          value={query}
          onChange={(event) => search(event.target.value)}
          onKeyDown={steer}
        />
      </label>
      <div className={styles.viewport}>
        {hasRows && (
          <EmojiGrid
            id={gridId}
            layout={layout}
            active={active}
            selected={selected}
            onActiveChange={setActive}
            onPick={pick}
          />
        )}
        <div className={styles.notice} role="status">
          {data === "loading" && <LoadingDots />}
          {data === "failed" && rendererCopy["controls.emoji.failed"]}
          {typeof data !== "string" && !hasRows && rendererCopy["common.emoji.empty"]}
        </div>
      </div>
    </div>
  );
}

const FIRST_PLACE: EmojiPlace = { row: 0, column: 0 };
const PAGE_ROWS = 7;
/**
 * No step is zero, so a falsy lookup means that the key isn't in the table.
 */
const ROW_STEPS: Readonly<Record<string, number>> = {
  ArrowDown: 1,
  ArrowUp: -1,
  PageDown: PAGE_ROWS,
  PageUp: -PAGE_ROWS,
};
/**
 * Steps as seen on the screen. Where the direction sign is -1, ArrowLeft becomes -1 × -1 = 1, a
 * step forward in the row.
 */
const CELL_STEPS: Readonly<Record<string, number>> = { ArrowRight: 1, ArrowLeft: -1 };

/**
 * Returns `undefined` for a key that doesn't move or a layout without rows, which lets `steer` try
 * its other keys.
 */
function placeAfterKey(
  { key, currentTarget }: KeyboardEvent,
  layout: EmojiLayout,
  from: EmojiPlace | undefined,
) {
  const rows = ROW_STEPS[key];
  const cells = CELL_STEPS[key];
  if (layout.rows.length === 0 || !(rows || cells)) return undefined;
  // With no active cell, each of the movement keys, even ArrowUp, starts at the first one.
  if (!from) return FIRST_PLACE;
  // Of the field's surroundings: the field itself takes the direction of its text.
  return cells
    ? placeBeside(layout, from, cells * inlineDirectionSign(currentTarget.parentElement ?? currentTarget))
    : placeBelow(layout, from, rows ?? 0);
}
