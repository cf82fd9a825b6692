import { type KeyboardEvent, useLayoutEffect, useRef, useState } from "react";
import { Notice } from "@/renderer/design/composites/fields/notice";
import { scrollbarStyles } from "@/renderer/design/composites/fields/scrollbar-styles";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { useReducedMotion } from "@/renderer/design/foundation/motion/reduced-motion";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { ARRIVAL_STYLES, FOCUS_RINGS } from "@/renderer/design/foundation/styles/style-sets";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { GifResult } from "@/renderer/platform/media/gif-catalog";
import { useStore } from "@/renderer/platform/state/use-store";
import { ClipPlayer } from "@/renderer/transcript/media/clip-player";
import { MEDIA_TILE_STYLES } from "@/renderer/transcript/media/media-tile-styles";
import { ClipLoadingShade } from "@/renderer/transcript/media/tile-faces";
import styles from "./gif-panel.module.css";
import type { GifSearch } from "./gif-search";

const COLUMNS = 3;
const PLACEHOLDERS = Array.from({ length: 3 * COLUMNS }, (_, index) => index);

/** Left and right are those of the screen, whatever the reading direction: the grid doesn't follow it either. */
const STEPS: Readonly<Record<string, number>> = {
  ArrowLeft: -1,
  ArrowRight: 1,
  ArrowUp: -COLUMNS,
  ArrowDown: COLUMNS,
};

type Props = Readonly<{
  search: GifSearch;
  onPick(gif: GifResult): void;
  /** The keyboard went up from the first row. */
  onLeave(): void;
}>;

export function GifGrid({ search, onPick, onLeave }: Props) {
  const { phase, gifs } = useStore(search);
  const track = useTrackAction();
  switch (phase) {
    case "loading":
      return (
        <div aria-hidden className={styles.results}>
          <div className={styles.grid}>
            {PLACEHOLDERS.map((index) => (
              <div key={index} className={styles.cell}>
                <div className={classNames(MEDIA_TILE_STYLES.tile, styles.tile)}>
                  <ClipLoadingShade loading />
                </div>
              </div>
            ))}
          </div>
        </div>
      );
    case "empty":
      return <output className={styles.message}>{rendererCopy["chat.gif.no_results"]}</output>;
    case "failed":
      return (
        <div className={styles.message}>
          <Notice
            action={{
              label: rendererCopy["common.action.retry"],
              onClick: track("gif_retry", search.retry),
            }}
          >
            {rendererCopy["chat.gif.load_failed"]}
          </Notice>
        </div>
      );
    case "ready":
      // Other results start at their top.
      return <Results key={gifs[0]?.id} gifs={gifs} onEnd={search.loadMore} {...{ onPick, onLeave }} />;
  }
}

type ResultsProps = Omit<Props, "search"> & Readonly<{ gifs: readonly GifResult[]; onEnd(): void }>;

function Results({ gifs, onPick, onLeave, onEnd }: ResultsProps) {
  const scroller = useRef<HTMLDivElement>(null);

  function lookForEnd() {
    if (!scroller.current) return;
    const { scrollTop, scrollHeight, clientHeight } = scroller.current;
    if (scrollHeight - scrollTop < 2 * clientHeight) onEnd();
  }
  // biome-ignore lint/correctness/useExhaustiveDependencies: a page may not reach beyond the view
  useLayoutEffect(lookForEnd, [gifs]);

  function steer(event: KeyboardEvent<HTMLElement>) {
    const step = STEPS[event.key];
    const from = (event.target as HTMLElement).dataset.gifIndex;
    if (step === undefined || from === undefined) return;
    event.preventDefault();
    const target = Number(from) + step;
    if (target < 0) onLeave();
    else focusGif(event.currentTarget, target);
  }

  return (
    <section
      ref={scroller}
      aria-label={rendererCopy["chat.composer.expressions.gifs"]}
      className={classNames(styles.results, scrollbarStyles.thin)}
      onScroll={lookForEnd}
      onKeyDown={steer}
    >
      <div className={classNames(ARRIVAL_STYLES.seen, styles.grid)}>
        {gifs.map((gif, index) => (
          <GifTile key={gif.id} gif={gif} index={index} onPick={onPick} />
        ))}
      </div>
    </section>
  );
}

export function focusGif(panel: HTMLElement | null, index: number): void {
  panel?.querySelector<HTMLElement>(`[data-gif-index="${index}"]`)?.focus();
}

type TileProps = Readonly<{ gif: GifResult; index: number; onPick(gif: GifResult): void }>;

function GifTile({ gif, index, onPick }: TileProps) {
  const { title, preview } = gif;
  const isMotionReduced = useReducedMotion();
  const [hasFailed, setFailed] = useState(false);
  return (
    <div className={styles.cell}>
      <button
        type="button"
        data-gif-index={index}
        aria-label={
          title ? rendererCopy["chat.gif.label.titled"]({ title }) : rendererCopy["chat.gif.label.untitled"]
        }
        className={classNames(MEDIA_TILE_STYLES.tile, styles.tile, FOCUS_RINGS.outside)}
        onClick={() => onPick(gif)}
      >
        <ClipLoadingShade loading={false} />
        {preview.still && (
          <img
            src={preview.still}
            alt=""
            draggable={false}
            decoding="async"
            loading="lazy"
            referrerPolicy="no-referrer"
            className={MEDIA_TILE_STYLES.fill}
          />
        )}
        {!isMotionReduced && !hasFailed && (
          <ClipPlayer url={preview.video} plays releaseAfterMs={0} onFail={() => setFailed(true)} />
        )}
      </button>
    </div>
  );
}
