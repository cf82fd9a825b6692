import { createEmitter } from "@/renderer/platform/state/emitter";
import type { Place } from "./focus";
import type { HoldPage } from "./page-hold";

type NavPageOptions = Readonly<{
  open: boolean;
  /** Rises with every page that opens. */
  order: number;
  dark: boolean;
  dismissible: boolean;
  isFilledIn: boolean;
  underBar: boolean;
  expandable: boolean;
  /** The id of the element that names the page. */
  nameId: string;
}>;

type NavBackHandle = Readonly<{
  /** Asks the page to leave. `afterwards` runs only if it did. */
  back(afterwards?: () => void): void;
  /** The same from a back button, which analytics hears of. */
  pressBack(): void;
}>;

export type PushedPage = NavPageOptions &
  NavBackHandle &
  Readonly<{
    key: string;
    /** What the page renders into. It goes along to another stack, with all that was typed there. */
    content: HTMLElement;
    /** The page was there before the person came, and nothing has opened it. */
    leavesFocus: boolean;
  }>;

type NavEntry = PushedPage &
  Readonly<{
    /** Takes the element that the page is to show in. */
    slot(element: HTMLElement | null): void;
  }>;

export type NavStackView = Readonly<{
  /** In the order of their push. */
  all: readonly NavEntry[];
  /** From the lowest to the top. */
  open: readonly NavEntry[];
}>;

export type PanelExpansion = Readonly<{ expanded: boolean; toggle(): void }>;

export type NavPlace = Readonly<{
  slot: HTMLElement;
  /** Only the top page has it. */
  bar?: Readonly<{ title: HTMLElement | null; actions: HTMLElement; panelSizing?: PanelExpansion }>;
  shown: boolean;
}>;

/** What is kept of a removed page to animate its exit. */
export type NavLeftover = Readonly<{
  nodes: readonly ChildNode[];
  scrolled: readonly Readonly<{ element: Element; top: number; left: number }>[];
  className: string;
}>;

/** The side of a stack that its pages see. */
export type NavStackHost = Readonly<{
  isColumn: boolean;
  /** The stack is a modal dialog's: its bar floats, and each page has its own back button. */
  overlay: boolean;
  holdPage: HoldPage;
  /** Returns the removal. */
  push(page: PushedPage): () => void;
  update(key: string, options: NavPageOptions): void;
  /** Keeps its identity while nothing in it changed. Nothing until the page's slot is there. */
  placeOf(key: string): NavPlace | undefined;
  subscribe(listener: () => void): () => void;
}>;

export type NavStackModel = Readonly<{
  host: NavStackHost;
  getView(): NavStackView;
  subscribe(listener: () => void): () => void;
  setShown(isShown: boolean): void;
  setPanelSizing(sizing: PanelExpansion | undefined): void;
  titleSlot(element: HTMLElement | null): void;
  actionsSlot(element: HTMLElement | null): void;
  slotOf(key: string): HTMLElement | undefined;
  takeLeftovers(): ReadonlyMap<string, NavLeftover>;
  /** What had the focus before the pages that have left since the last call. */
  takeOpener(): Element | null;
  /** False when no page is open. */
  back(): boolean;
  /** Sends the pages back from the top. One that stays ends the chain, and `afterwards` never runs. */
  closeAll(afterwards: () => void): void;
}>;

type Needs = Readonly<{
  isColumn: boolean;
  overlay: boolean;
  /** Of the page that the stack goes with. */
  holdPage: HoldPage;
  /** Of a page that opens now. */
  opener(): Place;
  prefersReducedMotion(): boolean;
}>;

/** Keeps the pages of one navigation stack in order and tells each where to render. */
export function createNavStackModel(needs: Needs): NavStackModel {
  const { subscribe, emit } = createEmitter();
  const slots = new Map<string, HTMLElement>();
  const openers = new Map<string, Place>();
  let view: NavStackView = { all: [], open: [] };
  let places = new Map<string, NavPlace>();
  let leftovers = new Map<string, NavLeftover>();
  let lowestToLeave: Readonly<{ order: number; opener?: Place }> | undefined;
  const surroundings = {
    isShown: true,
    title: null as HTMLElement | null,
    actions: null as HTMLElement | null,
    panelSizing: undefined as PanelExpansion | undefined,
  };

  function push(page: PushedPage) {
    const { key, content, leavesFocus } = page;
    if (!leavesFocus) openers.set(key, needs.opener());
    const slot = (element: HTMLElement | null) => {
      if ((slots.get(key) ?? null) === element) return;
      if (element) {
        slots.set(key, element);
        element.append(content);
      } else slots.delete(key);
      assignPlaces();
    };
    setEntries([...view.all, { ...page, slot }]);
    return () => remove(key);
  }

  function remove(key: string) {
    const entry = view.all.find((each) => each.key === key);
    if (!entry) return;
    if (entry.open) noteLeaving(entry);
    openers.delete(key);
    const slot = slots.get(key);
    if (slot && !needs.prefersReducedMotion()) leftovers.set(key, leftoverOf(slot, entry.content));
    setEntries(view.all.filter((each) => each !== entry));
  }

  function update(key: string, options: NavPageOptions) {
    const entry = view.all.find((each) => each.key === key);
    if (!entry || OPTIONS.every((option) => entry[option] === options[option])) return;
    if (options.open && !entry.open) openers.set(key, needs.opener());
    if (entry.open && !options.open) noteLeaving(entry);
    setEntries(view.all.map((each) => (each === entry ? { ...entry, ...options } : each)));
  }

  /** Of pages that leave together only the lowest was opened from something that stays. */
  function noteLeaving({ key, order }: NavEntry) {
    if (!lowestToLeave || order < lowestToLeave.order) {
      lowestToLeave = { order, opener: openers.get(key) };
    }
  }

  function setEntries(all: readonly NavEntry[]) {
    view = { all, open: all.filter(({ open }) => open).sort((one, other) => one.order - other.order) };
    assignPlaces();
  }

  function assignPlaces() {
    const { isShown, title, actions, panelSizing } = surroundings;
    const before = places;
    places = new Map();
    for (const entry of view.all) {
      const slot = slots.get(entry.key);
      if (!slot) continue;
      const isTop = entry === view.open.at(-1);
      const bar = isTop && actions ? { title, actions, panelSizing } : undefined;
      const place = { slot, bar, shown: isShown && isTop };
      const old = before.get(entry.key);
      places.set(entry.key, old && isSamePlace(old, place) ? old : place);
    }
    emit();
  }

  function setterOf<Name extends keyof typeof surroundings>(name: Name) {
    return (value: (typeof surroundings)[Name]) => {
      if (surroundings[name] === value) return;
      surroundings[name] = value;
      assignPlaces();
    };
  }

  return {
    host: {
      isColumn: needs.isColumn,
      overlay: needs.overlay,
      holdPage: needs.holdPage,
      push,
      update,
      placeOf: (key) => places.get(key),
      subscribe,
    },
    getView: () => view,
    subscribe,
    setShown: setterOf("isShown"),
    setPanelSizing: setterOf("panelSizing"),
    titleSlot: setterOf("title"),
    actionsSlot: setterOf("actions"),
    slotOf: (key) => slots.get(key),
    takeLeftovers() {
      const taken = leftovers;
      leftovers = new Map();
      return taken;
    },
    takeOpener() {
      const opener = lowestToLeave?.opener?.() ?? null;
      lowestToLeave = undefined;
      return opener;
    },
    back() {
      const top = view.open.at(-1);
      top?.back();
      return top !== undefined;
    },
    closeAll: (afterwards) => closeFromTop(view.open, afterwards),
  };
}

const OPTIONS = [
  "open",
  "order",
  "dark",
  "dismissible",
  "isFilledIn",
  "underBar",
  "expandable",
  "nameId",
] as const;

function closeFromTop(pages: readonly NavEntry[], afterwards: () => void): void {
  const top = pages.at(-1);
  if (top) top.back(() => closeFromTop(pages.slice(0, -1), afterwards));
  else afterwards();
}

function leftoverOf(slot: HTMLElement, content: HTMLElement): NavLeftover {
  // An element forgets its scroll position when it leaves the document.
  const scrolled = [...slot.querySelectorAll("*")]
    .filter((element) => element.scrollTop !== 0 || element.scrollLeft !== 0)
    .map((element) => ({ element, top: element.scrollTop, left: element.scrollLeft }));
  return { nodes: [...content.childNodes], scrolled, className: slot.className };
}

function isSamePlace(one: NavPlace, other: NavPlace): boolean {
  return (
    one.slot === other.slot &&
    one.shown === other.shown &&
    one.bar?.title === other.bar?.title &&
    one.bar?.actions === other.bar?.actions &&
    one.bar?.panelSizing === other.bar?.panelSizing
  );
}
