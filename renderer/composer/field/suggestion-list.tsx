import { type ReactNode, use, useLayoutEffect, useRef } from "react";
import { createPortal } from "react-dom";
import { useAnimatedItems } from "@/renderer/design/foundation/motion/use-animated-items";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { POPUP_STYLES, SCROLL_FADE_STYLES } from "@/renderer/design/foundation/styles/style-sets";
import styles from "./suggestion-list.module.css";
import { type Offer, optionId } from "./suggestions";
import { SuggestionsPlaceContext, useSuggestions } from "./suggestions-context";
import { usePickSuggestion } from "./use-pick-suggestion";

type Option = Readonly<{ key: string; label?: string; content: ReactNode }>;

type Props<Shown extends Offer> = Readonly<{
  offer: Shown | undefined;
  label: string;
  optionsOf(offer: Shown): readonly Option[];
}>;

/** Floats over the frame, unless it has a place of its own. The focus stays in the field, which names the highlighted option. */
export function SuggestionList<Shown extends Offer>({ offer, label, optionsOf }: Props<Shown>) {
  const suggestions = useSuggestions();
  const place = use(SuggestionsPlaceContext);
  const [shown] = useAnimatedItems(offer ? [{ key: "list", offer }] : [], !suggestions.isDismissed());
  if (!shown) return null;
  const list = (
    <div
      {...shown.props}
      inert={shown.isLeaving}
      className={place ? styles.placed : classNames(POPUP_STYLES.surface, styles.popup)}
    >
      <Options offer={shown.item.offer} label={label} options={optionsOf(shown.item.offer)} />
    </div>
  );
  return place ? createPortal(list, place) : list;
}

type OptionsProps = Readonly<{ offer: Offer; label: string; options: readonly Option[] }>;

function Options({ offer: { listId, token, activeIndex }, label, options }: OptionsProps) {
  const suggestions = useSuggestions();
  const pick = usePickSuggestion();
  const list = useRef<HTMLDivElement>(null);
  const pointedAt = useRef<number>(undefined);

  // biome-ignore lint/correctness/useExhaustiveDependencies: a new query starts at the top with the same index
  useLayoutEffect(() => {
    // Scrolling under the pointer would bring the next option under it, and so on to the end.
    if (pointedAt.current !== activeIndex)
      list.current?.children[activeIndex]?.scrollIntoView({ block: "nearest" });
    pointedAt.current = undefined;
  }, [activeIndex, token.query]);

  return (
    <div
      ref={list}
      id={listId}
      role="listbox"
      aria-label={label}
      tabIndex={-1}
      className={classNames(SCROLL_FADE_STYLES.vertical, styles.list)}
      onMouseDown={(event) => event.preventDefault()}
    >
      {options.map((option, index) => (
        // biome-ignore lint/a11y/useKeyWithClickEvents: the field has the keys
        <div
          key={option.key}
          id={optionId(listId, index)}
          role="option"
          aria-label={option.label}
          aria-selected={index === activeIndex}
          tabIndex={-1}
          className={classNames(POPUP_STYLES.row, styles.option)}
          onPointerMove={() => {
            if (index !== activeIndex) pointedAt.current = index;
            suggestions.highlight(index);
          }}
          onClick={() => pick(index)}
        >
          {option.content}
        </div>
      ))}
    </div>
  );
}
