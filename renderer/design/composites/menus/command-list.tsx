import { Autocomplete } from "@base-ui/react/autocomplete";
import {
  createContext,
  type KeyboardEvent,
  type ReactNode,
  type Ref,
  use,
  useId,
  useMemo,
  useRef,
  useState,
} from "react";
import { isEscape, keepComposition } from "@/renderer/design/composites/events/escape-key";
import { keepPress } from "@/renderer/design/composites/events/keep-press";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import { DOUBLE_PRESS_MS } from "@/renderer/design/foundation/overlays/guard-presses";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { SCROLL_FADE_STYLES } from "@/renderer/design/foundation/styles/style-sets";
import { textDirectionOf } from "@/renderer/design/foundation/typography/text-direction-of";
import { isComposing } from "@/renderer/platform/localization/is-composing";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { CommandDialog } from "./command-dialog";
import styles from "./command-list.module.css";
import { KeyHint } from "./key-hint";
import { SearchFieldFrame } from "./search-field";
import { useOnVisible } from "./use-on-visible";

/**
 * The parts of a palette: a query over items of which one is always highlighted. The caller filters them, and gives what
 * it finds through `useFoundOrder`.
 */
export const CommandList = {
  Root,
  Dialog: CommandDialog,
  Panel,
  Input,
  List,
  Group,
  GroupLabel,
  Collection: Autocomplete.Collection,
  Item,
  Shortcut,
  Empty,
  Status,
  Footer,
};

type Query = Readonly<{ value: string; onValueChange(text: string): void }>;
type Context = Query &
  Readonly<{
    /** Nothing is chosen yet, so the first item isn't shown as that, and Enter leaves it. */
    isUnchosen: boolean;
    choose(): void;
  }>;
type Content = Readonly<{ children?: ReactNode }>;

const CommandListContext = createContext<Context>({
  value: "",
  onValueChange() {},
  isUnchosen: false,
  choose() {},
});

type RootProps = Query &
  Content &
  Readonly<{
    /** Flat, or groups that hold theirs in `items`. */
    items: readonly unknown[];
    /** The first item may not be meant. It is picked only once the person has moved to it, which an Enter in a query does, too. */
    needsChoice?: boolean;
  }>;

function Root({ items, value, onValueChange, needsChoice = false, children }: RootProps) {
  const [isChosen, setChosen] = useState(false);
  const isUnchosen = needsChoice && !isChosen;
  const change = useStableCallback((text: string) => {
    setChosen(false);
    onValueChange(text);
  });
  const context = useMemo(
    () => ({ value, onValueChange: change, isUnchosen, choose: () => setChosen(true) }),
    [value, change, isUnchosen],
  );
  return (
    <Autocomplete.Root
      items={items}
      mode="none"
      inline
      open
      autoHighlight="always"
      keepHighlight
      value={value}
      onValueChange={(text, { reason }) => {
        if (reason !== "item-press") change(text);
      }}
      onItemHighlighted={(_, { reason }) => reason !== "none" && setChosen(true)}
    >
      <CommandListContext value={context}>{children}</CommandListContext>
    </Autocomplete.Root>
  );
}

function Panel({ fills, children }: Content & Readonly<{ fills?: boolean }>) {
  return (
    <div className={styles.panel} data-fills={fills || undefined}>
      {children}
    </div>
  );
}

type InputProps = Readonly<{
  label: string;
  inputRef?: Ref<HTMLInputElement>;
  /** Hears every key but the Escape that clears the query. */
  onKeyDown?(event: KeyboardEvent<HTMLInputElement>): void;
}>;

function Input({ label, inputRef, onKeyDown }: InputProps) {
  const { value, onValueChange, isUnchosen, choose } = use(CommandListContext);
  const id = useId();
  const ledAt = useRef(Number.NEGATIVE_INFINITY);
  const clear = () => onValueChange("");
  return (
    <div className={styles.query}>
      <SearchFieldFrame id={id} value={value} onClear={clear}>
        <Autocomplete.Input
          ref={inputRef}
          id={id}
          type="search"
          dir={textDirectionOf(value)}
          placeholder={label}
          aria-label={label}
          spellCheck={false}
          // The primitive tells of a composition only at its end, which in Korean is the end of the word.
          onInput={({ nativeEvent, currentTarget }) => {
            if (isComposing(nativeEvent as InputEvent)) onValueChange(currentTarget.value);
          }}
          onKeyDown={(event) => {
            keepComposition(event);
            // Home and End are for the text, as in every field.
            if (/^(Escape|Home|End)$/.test(event.key) || isComposing(event.nativeEvent))
              event.preventBaseUIHandler();
            const isEnter = event.key === "Enter";
            const isHasty = isEnter && (event.repeat || event.timeStamp - ledAt.current < DOUBLE_PRESS_MS);
            if (isHasty || (isUnchosen && (isEnter || event.key === "ArrowDown"))) {
              event.preventDefault();
              event.preventBaseUIHandler();
              if (isHasty || (isEnter && value.trim() === "")) return;
              if (isEnter) ledAt.current = event.timeStamp;
              choose();
            } else if (isEscape(event) && value) {
              event.preventDefault();
              clear();
            } else {
              onKeyDown?.(event);
            }
          }}
        />
      </SearchFieldFrame>
    </div>
  );
}

/** `children` draws one of the root's items or groups. */
function List({ children }: Pick<Autocomplete.List.Props, "children">) {
  return (
    <Autocomplete.List
      ref={keepPress}
      className={classNames(SCROLL_FADE_STYLES.vertical, styles.list)}
      aria-label={rendererCopy["controls.command_list.results"]}
    >
      {children}
    </Autocomplete.List>
  );
}

function Group({ items, children }: Content & Readonly<{ items: readonly unknown[] }>) {
  return (
    <Autocomplete.Group className={styles.group} items={items}>
      {children}
    </Autocomplete.Group>
  );
}

function GroupLabel({ children }: Content) {
  return <Autocomplete.GroupLabel className={styles.groupLabel}>{children}</Autocomplete.GroupLabel>;
}

type CommandListItemProps = Readonly<{
  value: unknown;
  icon?: ReactNode;
  title: ReactNode;
  detail?: ReactNode;
  aside?: ReactNode;
  trailing?: ReactNode;
  current?: boolean;
  disabled?: boolean;
  /** For `aria-keyshortcuts`. */
  keyShortcuts?: string;
  onClick?(): void;
  onVisible?(): void;
}>;

function Item(props: CommandListItemProps) {
  const { value, icon, title, detail, aside, trailing, current, disabled, keyShortcuts, onClick } = props;
  return (
    <Autocomplete.Item
      ref={useOnVisible<HTMLDivElement>(props.onVisible)}
      className={styles.item}
      value={value}
      disabled={disabled}
      aria-current={current || undefined}
      data-unchosen={use(CommandListContext).isUnchosen || undefined}
      aria-keyshortcuts={keyShortcuts}
      onClick={onClick}
    >
      {icon && (
        <span className={styles.icon} aria-hidden>
          {icon}
        </span>
      )}
      <span className={styles.texts}>
        <span className={styles.title} dir="auto">
          {title}
        </span>
        {detail && (
          <span className={styles.detail} dir="auto">
            {detail}
          </span>
        )}
      </span>
      {aside && <span className={styles.aside}>{aside}</span>}
      {trailing}
    </Autocomplete.Item>
  );
}

function Shortcut({ keys }: Readonly<{ keys: readonly string[] }>) {
  return (
    <span className={styles.shortcut} dir="ltr">
      {keys.map((key) => (
        <KeyHint key={key}>{key}</KeyHint>
      ))}
    </span>
  );
}

function Empty({ children }: Content) {
  return <Autocomplete.Empty className={styles.empty}>{children}</Autocomplete.Empty>;
}

function Status({ children }: Content) {
  return <Autocomplete.Status className={styles.status}>{children}</Autocomplete.Status>;
}

type Hint = Readonly<{ keys: readonly string[]; label: string }>;

function Footer({ hints }: Readonly<{ hints: readonly Hint[] }>) {
  return (
    <div className={styles.footer} aria-hidden>
      {hints.map(({ keys, label }) => (
        <span key={label} className={styles.hint}>
          <Shortcut keys={keys} />
          {label}
        </span>
      ))}
    </div>
  );
}
