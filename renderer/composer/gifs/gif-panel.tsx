import { useEffect, useRef, useState } from "react";
import { SearchField } from "@/renderer/design/composites/menus/search-field";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { SegmentedControl } from "@/renderer/design/foundation/buttons/segmented-control";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { SCROLL_FADE_STYLES } from "@/renderer/design/foundation/styles/style-sets";
import { isComposing } from "@/renderer/platform/localization/is-composing";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { GifCatalog, GifResult } from "@/renderer/platform/media/gif-catalog";
import { useStore } from "@/renderer/platform/state/use-store";
import { ClipLoadingShade } from "@/renderer/transcript/media/tile-faces";
import { focusGif, GifGrid } from "./gif-grid";
import styles from "./gif-panel.module.css";
import { createGifSearch, type GifSearch } from "./gif-search";

type Props = Readonly<{
  catalog: GifCatalog;
  /** Terms that suit the conversation. */
  suggestions?(): Promise<readonly string[]>;
  /** Whether the panel is the one in front. */
  active: boolean;
  onPick(gif: GifResult): void;
}>;

/** Finds a GIF: a search, the searches that suit the conversation, and what they find. */
export function GifPanel({ catalog, suggestions, active, onPick }: Props) {
  const [search] = useState(() => createGifSearch({ catalog, suggestions }));
  useEffect(() => search.start(), [search]);
  const query = useStore(search).query;
  const track = useTrackAction();
  const panel = useRef<HTMLDivElement>(null);
  const field = useRef<HTMLInputElement>(null);
  useEffect(() => {
    if (active) field.current?.focus();
  }, [active]);

  return (
    <div ref={panel} className={styles.panel}>
      <SearchField
        label={rendererCopy["chat.gif.search.placeholder"]({ provider: "KLIPY" })}
        value={query}
        onValueChange={search.setQuery}
        inputRef={field}
        onKeyDown={(event) => {
          if (event.key !== "ArrowDown" || isComposing(event.nativeEvent)) return;
          event.preventDefault();
          focusGif(panel.current, 0);
        }}
      />
      <GifSuggestionChips search={search} />
      <GifGrid search={search} onPick={track("gif_send", onPick)} onLeave={() => field.current?.focus()} />
    </div>
  );
}

const PLACEHOLDERS = ["0", "1", "2"].map((value) => ({
  value,
  label: (
    <span className={styles.awaitedTerm}>
      <ClipLoadingShade loading />
    </span>
  ),
}));

function GifSuggestionChips({ search }: Readonly<{ search: GifSearch }>) {
  const { showsChips, awaitsTerms, terms, chip } = useStore(search);
  const track = useTrackAction();
  if (!showsChips) return null;

  function choose(value: string) {
    if (value === "trending") track("gif_trending", search.selectTrending)();
    else track("gif_suggestion", search.selectTerm, { index: Number(value) })(Number(value));
  }

  return (
    <div className={classNames(styles.chips, SCROLL_FADE_STYLES.horizontal)} inert={awaitsTerms}>
      <SegmentedControl
        label={rendererCopy["chat.gif.search.suggestions"]}
        options={
          awaitsTerms
            ? PLACEHOLDERS
            : [
                ...terms.map((label, position) => ({ value: String(position), label })),
                { value: "trending", label: rendererCopy["chat.gif.trending"] },
              ]
        }
        value={awaitsTerms ? "" : String(chip)}
        onValueChange={choose}
      />
    </div>
  );
}
