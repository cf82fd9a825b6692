/*
 * Draws the offered selection as a pill, and as a form once asking has begun in `send` mode; in
 * `quote` mode a press hands the text over and ends the selection. The state belongs to the
 * `selection` prop, and the callbacks act on `shown`, the value being drawn. After a render with
 * an anchor, a layout effect places the popover, and a size watch places it again when its own
 * size changes.
 */
import { type RefObject, useLayoutEffect, useState } from "react";
import { ValueHold } from "@/renderer/design/composites/status/value-hold";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { PillButton } from "@/renderer/design/foundation/buttons/pill-button";
import { watchSize } from "@/renderer/gpu/kit/watch-size";
import { LiveOrb } from "@/renderer/mark/orb/live-orb";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { Anchor, PaneInsets } from "./pane-selection";
import type { AskMode } from "./selection-ask";
import styles from "./selection-ask.module.css";
import { SelectionAskForm } from "./selection-ask-form";
import type { useOfferedSelection } from "./use-offered-selection";

type Props = Readonly<{
  element: RefObject<HTMLDivElement | null>;
  pane: RefObject<HTMLElement | null>;
  insets(): PaneInsets;
  selection: ReturnType<typeof useOfferedSelection>;
  ask: AskMode;
  onLeave?(): void;
}>;

/** A pill over the selected text, which opens into a form where the question goes to another chat. */
export function SelectionAskPopover({ element, pane, insets, selection, ask, onLeave }: Props) {
  const { offered, startAsking, noteWriting, close } = selection;
  const track = useTrackAction();
  const [isInstant, setInstant] = useState(false);
  // The flag serves one closing. It is reset during render as soon as something is offered, so
  // that a later closing starts from the animated default.
  if (offered && isInstant) setInstant(false);

  const anchor = offered?.anchor;
  // Without a dependency list this runs after every render, so a change of insets is picked up
  // even when the anchor is the same.
  useLayoutEffect(() => {
    const popover = element.current;
    if (!popover || !pane.current || !anchor) return;
    const place = () => pane.current && placeAt(anchor, popover, pane.current, insets());
    place();
    return watchSize(popover, place);
  });

  return (
    <div ref={element} className={styles.popover}>
      <ValueHold value={offered} instant={isInstant}>
        {(shown, held) =>
          shown.isAsking && ask.kind === "send" ? (
            <div {...held.props} style={held.style}>
              <SelectionAskForm
                text={shown.selected.text}
                send={ask.send}
                onWritingChange={noteWriting}
                onClose={(instant) => {
                  setInstant(instant);
                  // `close` answers false when another selection has taken this one's place, and
                  // then `onLeave` isn't called.
                  if (close(shown)) onLeave?.();
                }}
              />
            </div>
          ) : (
            <div {...held.props} style={held.style}>
              <PillButton
                leading={<LiveOrb size={16} />}
                // The selection and the focus stay where they are.
                onMouseDown={(event) => event.preventDefault()}
                onClick={track("ask_vesk", () => {
                  // `startAsking` reads the text once and keeps it as a string, so the form's
                  // quotation no longer depends on the drawn page.
                  if (ask.kind === "send") return startAsking();
                  pane.current?.ownerDocument.getSelection()?.removeAllRanges();
                  close(shown);
                  // The text can still be read here: clearing the selection leaves the boundaries
                  // of its `Range` object alone.
                  ask.quote(shown.selected.text);
                })}
              >
                {rendererCopy["chat.message.selection.ask_vesk"]}
              </PillButton>
            </div>
          )
        }
      </ValueHold>
    </div>
  );
}

const GAP_PX = 8;

/** Above the text, or under it where that has no room, and always in the part of the pane that can be seen. */
function placeAt(
  { top, bottom, center }: Anchor,
  popover: HTMLElement,
  pane: HTMLElement,
  insets: PaneInsets,
): void {
  const { offsetWidth: width, offsetHeight: height } = popover;
  const highest = insets.top + GAP_PX;
  const lowest = pane.clientHeight - insets.bottom - GAP_PX - height;
  const above = top - GAP_PX - height;
  // With a top inset of 48, `highest` is 56. A popover 32 high over a text at 100 fits at 60; over
  // a text at 90 it would stand at 50, so it goes under the text.
  const y = above >= highest ? above : bottom + GAP_PX;
  const x = center - width / 2;
  // The outer `Math.max` decides when the popover is larger than the room: its top edge stays
  // visible and its lower end runs over. The left edge is treated alike.
  popover.style.top = `${Math.max(highest, Math.min(y, lowest))}px`;
  popover.style.left = `${Math.max(GAP_PX, Math.min(x, pane.clientWidth - GAP_PX - width))}px`;
}
