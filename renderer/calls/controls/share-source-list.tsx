/*
 * Draws the body of the picker for each phase: grey blocks while the sources are listed, a notice
 * when there is nothing to choose from, or else a switch between screens and windows above a grid
 * of options. It holds no state of its own. What is chosen lives in `useShareSources`, and each
 * option reports back through `setPicked` or `onShare`.
 */
import { useId } from "react";
import type { DisplaySource } from "@/packages/desktop-contract/display-capture";
import { TitleBlock } from "@/renderer/design/composites/dialogs/title-block";
import { GlassRadioField } from "@/renderer/design/composites/fields/glass-radio-field";
import { BrowserIcon, ScreenShareIcon, StopSharingIcon } from "@/renderer/design/foundation/icons/icons";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { FOCUS_RINGS } from "@/renderer/design/foundation/styles/style-sets";
import { TruncatedText } from "@/renderer/design/foundation/typography/truncated-text";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import styles from "./share-source-list.module.css";
import type { ShareKind, ShareSources } from "./use-share-sources";

/**
 * Also names the grid: the label of the current kind becomes the radio group's accessible name.
 */
const KINDS: readonly Readonly<{ value: ShareKind; label: string }>[] = [
  { value: "screen", label: rendererCopy["group_call.share_picker.screens"] },
  { value: "window", label: rendererCopy["group_call.share_picker.windows"] },
];

/**
 * Shown when one kind has no sources, while the switch above stays usable for the other kind.
 */
const EMPTY_LINES: Readonly<Record<ShareKind, string>> = {
  screen: rendererCopy["group_call.share_picker.no_screens"],
  window: rendererCopy["group_call.share_picker.no_windows"],
};

type Props = Readonly<{ sources: ShareSources; onShare(id: string): void }>;

/** What a screen-share picker shows between its title and its buttons. */
export function ShareSourceList({ sources, onShare }: Props) {
  // `chosen` is compared with the entries of `shown` by identity, so it has to be the same object
  // and not a copy with an equal id.
  const { phase, kind, setKind, shown, chosen, setPicked } = sources;
  // A common `name` makes the radios one group to the browser, so the arrow keys move between
  // them. The generated id keeps two lists on one page apart.
  const group = useId();
  if (phase === "listing") return <ShareSourcesLoading />;
  // The phases left here build their own copy keys, so a new phase needs both a title and a
  // `_detail` text.
  if (phase !== "allowed") {
    return (
      <TitleBlock icon={StopSharingIcon} title={rendererCopy[`group_call.share_picker.${phase}`]}>
        {rendererCopy[`group_call.share_picker.${phase}_detail`]}
      </TitleBlock>
    );
  }
  return (
    <div className={styles.column}>
      <GlassRadioField
        label={rendererCopy["group_call.share_picker.kind"]}
        options={KINDS}
        value={kind}
        onValueChange={(next) => setKind(next)}
      />
      {shown.length === 0 ? (
        <p className={styles.empty}>{EMPTY_LINES[kind]}</p>
      ) : (
        <div
          role="radiogroup"
          aria-label={KINDS.find(({ value }) => value === kind)?.label}
          className={styles.grid}
        >
          {shown.map((source) => (
            <ShareSourceOption
              key={source.id}
              source={source}
              group={group}
              isChosen={source === chosen}
              onChoose={() => setPicked(source.id)}
              onShare={() => onShare(source.id)}
            />
          ))}
        </div>
      )}
    </div>
  );
}

/**
 * The option knows nothing of ids: its parent binds them into `onChoose` and `onShare`.
 */
type OptionProps = Readonly<{
  source: DisplaySource;
  group: string;
  isChosen: boolean;
  onChoose(): void;
  onShare(): void;
}>;

/**
 * A label around everything, so a click on the picture or the name checks the radio inside. The
 * first click of a double click therefore chooses what the second one shares. Enter shares too,
 * but only on the chosen option, and a key held down counts once.
 */
function ShareSourceOption({ source, group, isChosen, onChoose, onShare }: OptionProps) {
  const { kind, name, thumbnail, appIcon } = source;
  // Stands in for a missing thumbnail, by kind.
  const Placeholder = kind === "screen" ? ScreenShareIcon : BrowserIcon;
  return (
    <label className={styles.option} data-chosen={isChosen || undefined} onDoubleClick={onShare}>
      <span className={classNames(styles.picture, FOCUS_RINGS.outsideWithin)}>
        {thumbnail ? (
          <img src={thumbnail} alt="" draggable={false} className={styles.thumbnail} />
        ) : (
          <Placeholder size={24} />
        )}
        <input
          type="radio"
          name={group}
          checked={isChosen}
          onChange={onChoose}
          onKeyDown={({ key, repeat }) => key === "Enter" && !repeat && isChosen && onShare()}
          className={styles.input}
        />
      </span>
      <span className={styles.name}>
        {appIcon && <img src={appIcon} alt="" draggable={false} className={styles.appIcon} />}
        <TruncatedText dir="auto">{name}</TruncatedText>
      </span>
    </label>
  );
}

/**
 * Enough to hint at a grid; the real number of sources isn't known yet.
 */
const PLACEHOLDERS = [1, 2, 3];

/**
 * A section with a label is a region to assistive technology, so the wait is announced by name
 * although the blocks hold no text. It uses the column and grid of the real list, to keep the
 * layout alike when the sources arrive.
 */
function ShareSourcesLoading() {
  return (
    <section
      aria-busy="true"
      aria-label={rendererCopy["group_call.share_picker.listing"]}
      className={styles.column}
    >
      <span className={classNames(styles.block, styles.pill)} />
      <span className={styles.grid}>
        {PLACEHOLDERS.map((place) => (
          <span key={place} className={styles.option}>
            <span className={classNames(styles.block, styles.picture)} />
            <span className={classNames(styles.block, styles.bar)} />
          </span>
        ))}
      </span>
    </section>
  );
}
