/*
 * Draws the search bar of a conversation and turns keys and clicks into calls on its owner, so no
 * search state is kept here. FindBar passes the query through ValueHold, which gives OpenFindBar a
 * held query together with the surface's props and style. Edits leave through onQueryChange, Enter
 * and the two arrows through onStep, and Escape and the close button through onClose, each with
 * its own argument.
 */
import { type KeyboardEvent, type MouseEvent, useEffect } from "react";
import { isEscape } from "@/renderer/design/composites/events/escape-key";
import { SearchField } from "@/renderer/design/composites/menus/search-field";
import { type HeldElement, ValueHold } from "@/renderer/design/composites/status/value-hold";
import { IconButton } from "@/renderer/design/foundation/buttons/icon-button";
import { AnimatedText } from "@/renderer/design/foundation/content/animated-text";
import { ChevronDownIcon, ChevronUpIcon, CloseIcon } from "@/renderer/design/foundation/icons/icons";
import { useToastAnchor } from "@/renderer/design/foundation/notices/toast-provider";
import { isComposing } from "@/renderer/platform/localization/is-composing";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import styles from "./find-bar.module.css";
import type { FindBarInputs } from "./use-find-in-conversation";

export function FindBar({ query, closedAtOnce, ...bar }: Props) {
  return (
    <ValueHold value={query} instant={closedAtOnce}>
      {(held, surface) => <OpenFindBar {...bar} query={held} surface={surface} />}
    </ValueHold>
  );
}

type Props = FindBarInputs &
  Readonly<{
    /** Some of the chat isn't loaded, and so isn't searched. */
    isPartial: boolean;
  }>;
type OpenProps = Omit<Props, "closedAtOnce"> & Readonly<{ query: string; surface: HeldElement }>;

function OpenFindBar({ query, position, isPartial, fieldRef, surface, ...on }: OpenProps) {
  const { onQueryChange, onStep, onClose } = on;
  const { inert } = surface.props;
  // The field takes the focus on mounting and again once inert is lifted, which covers a surface
  // that is used again without being mounted anew. An inert one must not draw the focus.
  useEffect(() => {
    if (!inert) fieldRef.current?.focus();
  }, [inert, fieldRef]);

  function stepOnEnter(event: KeyboardEvent): void {
    // An Enter that confirms composed text, as in Japanese input, belongs to the text and mustn't
    // step.
    if (event.key !== "Enter" || isComposing(event.nativeEvent)) return;
    event.preventDefault();
    // A search starts at the newest match, so plain Enter walks back through the chat and Shift
    // turns round.
    onStep(event.shiftKey ? "newer" : "older");
  }

  function closeOnEscape(event: KeyboardEvent): void {
    if (!isEscape(event)) return;
    event.preventDefault();
    // True reaches ValueHold as its instant prop once the owner has stored it; the close button
    // passes false.
    onClose(true);
  }

  // Shared by both arrows. A missing position and a total of 0 both disable them, as there is
  // nothing to step to.
  const step = {
    size: "compact",
    variant: "plain",
    disabled: !position?.total,
    onMouseDown: keepFocus,
  } as const;
  const trailing = (
    <span className={styles.controls}>
      <output className={styles.position}>
        {position && <AnimatedText variant="count">{positionText(position)}</AnimatedText>}
      </output>
      <IconButton {...step} label={rendererCopy["chat.find.older"]} onClick={() => onStep("older")}>
        <ChevronUpIcon size={16} />
      </IconButton>
      <IconButton {...step} label={rendererCopy["chat.find.newer"]} onClick={() => onStep("newer")}>
        <ChevronDownIcon size={16} />
      </IconButton>
      <IconButton
        size="compact"
        variant="plain"
        label={rendererCopy["chat.find.close"]}
        onClick={() => onClose(false)}
      >
        <CloseIcon size={16} />
      </IconButton>
    </span>
  );
  return (
    <div ref={useToastAnchor()} className={styles.place}>
      <search className={styles.bar} style={surface.style} {...surface.props} onKeyDown={closeOnEscape}>
        <SearchField
          label={rendererCopy["chat.find.label"]}
          value={query}
          onValueChange={onQueryChange}
          onKeyDown={stepOnEnter}
          inputRef={fieldRef}
          trailing={trailing}
        />
        {/* Polls and names of files are never searched either. */}
        <output className={styles.reach}>
          {position && (isPartial || position.total === 0) && rendererCopy["chat.find.reach"]}
        </output>
      </search>
    </div>
  );
}

/**
 * Without matches the index is no use: the hook then computes 0 - (-1) = 1, which would read as
 * the first of 0.
 */
function positionText({ index, total }: NonNullable<FindBarInputs["position"]>): string {
  return total === 0 ? rendererCopy["chat.find.empty"] : rendererCopy["chat.find.position"]({ index, total });
}

/**
 * The default action of a mouse press would move the focus to the arrow. Without it the field
 * keeps the focus, and typing and Enter go on working.
 */
function keepFocus(event: MouseEvent): void {
  event.preventDefault();
}
