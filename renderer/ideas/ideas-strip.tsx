/*
 * Offers ideas as a row of tags, with buttons that turn to further ideas or dismiss the row. The
 * deck supplies the set and the candidate positions in it, and the capacity decides how many of
 * those show; the other candidates are drawn for measuring but kept from keyboard and assistive
 * technology. The toolbar stays mounted but inert until the field has had the focus, and again
 * while the composer holds text or a notice. While the person is at the strip or it is leaving,
 * another set waits, so that tags do not change under the pointer or the focus.
 */
import { type KeyboardEvent, useEffect, useLayoutEffect, useRef, useState } from "react";
import type { Idea, IdeaSet } from "@/renderer/chat/model/ideas";
import { useComposer, useComposerState } from "@/renderer/composer/composer-context";
import { takesOnlyText } from "@/renderer/composer/dictation/is-dictating";
import { isFocusLost } from "@/renderer/design/composites/dialogs/focus";
import { isEscape } from "@/renderer/design/composites/events/escape-key";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { IconButton } from "@/renderer/design/foundation/buttons/icon-button";
import { FadeSwap } from "@/renderer/design/foundation/content/fade-swap";
import { inlineDirectionSign } from "@/renderer/design/foundation/hooks/inline-direction-sign";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import { CloseIcon, RefreshIcon } from "@/renderer/design/foundation/icons/icons";
import { Tooltip } from "@/renderer/design/foundation/overlays/tooltip";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { FOCUS_RINGS, textLineStyles } from "@/renderer/design/foundation/styles/style-sets";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { IdeaArt } from "./idea-art";
import { ideaEventProperties } from "./idea-event-properties";
import styles from "./ideas-strip.module.css";
import { useDismissAfterLeave } from "./use-dismiss-after-leave";
import { canTurn, useIdeaCapacity } from "./use-idea-capacity";
import { useIdeaDeck } from "./use-idea-deck";
import { useIdeaShownTracking } from "./use-idea-shown-tracking";

type Props = Readonly<{
  ideas: IdeaSet;
  /** The person came to the field. */
  onReach(): void;
  onDismiss?(): void;
}>;

/** Ideas for what to write, over the composer's frame. They make way for what the person writes. */
export function IdeasStrip(props: Props) {
  // Returning null here unmounts the toolbar and drops its state, unlike the hiding inside it. A
  // strip that comes back starts with a new deck.
  const isHidden = useComposerState(takesOnlyText);
  return isHidden || props.ideas.ideas.length === 0 ? null : <IdeasToolbar {...props} />;
}

/** One stop for Tab, with arrow keys from control to control: the tags, then the buttons. */
function IdeasToolbar({ ideas, onReach, onDismiss }: Props) {
  const { actions, meta } = useComposer();
  const track = useTrackAction();
  const toolbar = useRef<HTMLDivElement>(null);
  const isReached = useFieldReached(onReach);
  // Spaces and line breaks alone do not count as text, so they leave the strip in place.
  const isAway = useComposerState(({ text, notice }) => /\S/.test(text) || notice !== undefined);
  const isHidden = isAway || !isReached;

  const [isPointedAt, setPointedAt] = useState(false);
  const [hasFocus, setHasFocus] = useState(false);
  const { isLeaving, leave } = useDismissAfterLeave(toolbar, onDismiss);
  const deck = useIdeaDeck(ideas, isPointedAt || hasFocus || isLeaving);
  const { set, deal, candidates } = deck;
  // Kept from the first render, so that data-arrives marks the sets that come later and not the
  // one the strip began with.
  const [firstSet] = useState(set);
  const count = set.ideas.length;
  const capacity = useIdeaCapacity(toolbar, { deal, count, canDismiss: onDismiss !== undefined });
  const shown = candidates.slice(0, capacity);
  const turns = canTurn(count, shown.length);
  // The remembered control may be gone after a change. With three tags and both buttons the last
  // index is 4; if two tags and the dismiss button remain, a remembered 4 becomes 2, and Tab still
  // finds a stop.
  const active = Math.min(deck.active, shown.length + Number(turns) + Number(!!onDismiss) - 1);
  // A hidden strip passes no tags, so ideas that nobody can see are not reported as shown.
  useIdeaShownTracking(deal, set, isHidden ? [] : shown, "tags");

  const focusField = () => meta.field.current?.focus({ preventScroll: true });
  // Without a dependency list this runs after each render, before the browser paints. It settles
  // by itself: once the focus is back in the field, neither condition holds.
  useLayoutEffect(() => {
    // What had the focus may be hidden now, or gone, which no blur tells.
    const isGone = hasFocus && isFocusLost(document);
    // The selector is matched against the whole document, so the inert ancestor may be the toolbar
    // itself. The second part finds a tag that no longer fits.
    if (!isGone && !toolbar.current?.querySelector("[inert] :focus, [aria-hidden]:focus")) return;
    // Left true, this would go on holding back new sets.
    setHasFocus(false);
    deck.setActive(0);
    focusField();
  });

  function steer(event: KeyboardEvent<HTMLElement>) {
    const step = { ArrowRight: 1, ArrowLeft: -1 }[event.key];
    if (!step) return;
    event.preventDefault();
    const controls = controlsOf(event.currentTarget);
    const from = controls.indexOf(event.target as HTMLElement);
    // There is no wrapping. From the first control a step of -1 reads index -1, which is
    // undefined, and the focus stays where it is.
    controls[from + step * inlineDirectionSign(event.currentTarget)]?.focus();
  }

  function choose(idea: Idea, position: number) {
    // The position is the one in the set, not in the strip: after a turn the first tag may have
    // position 3. What track returns is a handler, hence the second call.
    track("idea_card", undefined, ideaEventProperties(set, idea, position, "tags"))();
    actions.insertIdea({ setId: set.setId, ideaId: idea.id, prompt: idea.prompt });
  }

  return (
    <div
      ref={toolbar}
      role="toolbar"
      aria-label={rendererCopy["ideas.button"]}
      inert={isHidden || isLeaving}
      data-arrives={set !== firstSet || undefined}
      className={styles.strip}
      // The focus stays in the field.
      onMouseDown={(event) => event.preventDefault()}
      onPointerEnter={() => setPointedAt(true)}
      onPointerLeave={() => setPointedAt(false)}
      onFocus={({ currentTarget, target }) => {
        setHasFocus(true);
        // Focus events bubble in React, so this one handler serves all controls. The index is
        // remembered so that Tab comes back to the same control.
        deck.setActive(controlsOf(currentTarget).indexOf(target));
      }}
      onBlur={() => setHasFocus(false)}
      onKeyDownCapture={(event) => {
        if (!isEscape(event)) return;
        event.preventDefault();
        // Taken in the capture phase and stopped, so that Escape leaves the strip without also
        // reaching handlers of what surrounds it.
        event.stopPropagation();
        focusField();
      }}
      onKeyDown={steer}
    >
      {candidates.map((position, index) => {
        const idea = set.ideas[position];
        return (
          idea && (
            <IdeaTag
              key={idea.id}
              idea={idea}
              isShown={index < shown.length}
              isActive={index === active}
              onChoose={() => choose(idea, position)}
            />
          )
        );
      })}
      {(turns || onDismiss) && (
        <span className={styles.pill}>
          {turns && (
            <IconButton
              data-idea=""
              tabIndex={active === shown.length ? 0 : -1}
              size="compact"
              label={rendererCopy["ideas.refresh"]}
              onClick={track("ideas_refresh", () => deck.turn(shown.length))}
            >
              <RefreshIcon size={14} />
            </IconButton>
          )}
          {onDismiss && (
            <IconButton
              data-idea=""
              tabIndex={active === shown.length + Number(turns) ? 0 : -1}
              size="compact"
              label={rendererCopy["ideas.dismiss"]}
              onClick={track("ideas_dismiss", () => {
                // The focus has to move before leaving makes the toolbar inert. A mouse click does
                // not bring the focus here, since the mousedown default is prevented, and then
                // there is nothing to give back.
                if (hasFocus) focusField();
                leave();
              })}
            >
              <CloseIcon size={14} />
            </IconButton>
          )}
        </span>
      )}
    </div>
  );
}

function controlsOf(toolbar: HTMLElement): HTMLElement[] {
  // Document order gives the indexes that the active control is counted by: the shown tags from 0,
  // then the turn button if there is one, then dismiss. The icon buttons carry an empty data-idea
  // to be found here, and aria-hidden leaves out tags that are only measured.
  return [...toolbar.querySelectorAll<HTMLElement>("[data-idea]:not([aria-hidden])")];
}

type TagProps = Readonly<{ idea: Idea; isShown: boolean; isActive: boolean; onChoose(): void }>;

/** One that isn't shown is there to be measured. */
function IdeaTag({ idea: { id, label, description, art }, isShown, isActive, onChoose }: TagProps) {
  // A measured tag needs both: aria-hidden keeps it from assistive technology and the arrow keys,
  // and tabIndex -1 keeps it out of the Tab order.
  return (
    <Tooltip label={description} disabled={!description || !isShown}>
      <button
        type="button"
        data-idea={id}
        aria-hidden={!isShown || undefined}
        tabIndex={isShown && isActive ? 0 : -1}
        className={classNames(styles.tag, FOCUS_RINGS.outside)}
        onClick={onChoose}
      >
        <FadeSwap id={art.kind === "picture" ? art.url : art.kind}>
          <IdeaArt art={art} size={22} />
        </FadeSwap>
        <bdi className={textLineStyles.line}>{label}</bdi>
      </button>
    </Tooltip>
  );
}

/** Whether the person has been in the field. On a touch screen that is only when they mean to write. */
function useFieldReached(onReach: () => void): boolean {
  const { field } = useComposer().meta;
  const [isReached, setReached] = useState(false);
  // Runs on each focus, so onReach is told again whenever the person returns, while the reached
  // state stays true until the strip unmounts.
  const reach = useStableCallback(() => {
    setReached(true);
    onReach();
  });
  useEffect(() => {
    const element = field.current;
    if (!element) return;
    // A field that already has the focus sends no further event, so it is checked once before
    // listening.
    if (element.ownerDocument.activeElement === element) reach();
    element.addEventListener("focus", reach);
    return () => element.removeEventListener("focus", reach);
  }, [field, reach]);
  return isReached;
}
