/*
 * Draws the specimens of all families in a real browser through the real registry, first as they
 * are and then with their data spoilt in one way after another. Each card stands in a labelled
 * section with an error boundary of its own, so one that breaks is reported by name while the rest
 * still show. The tests then search the page for sections left empty and for addresses or markup
 * that got through. Registry, session and media loader are shared by all the tests.
 */
import { Component, type ReactNode } from "react";
import { expect, test } from "vitest";
import placeStyles from "@/renderer/cards/kit/card-on-demand.module.css";
import { SAMPLE_SCENE, specimenStates } from "@/renderer/cards/testing/specimen-cards";
import { renderScreen } from "@/renderer/design/composites/testing/render-screen";
import { DESKTOP_CALLBACK_TARGETS } from "@/renderer/platform/host/oauth-presenter";
import { createMediaLoader } from "@/renderer/platform/media/media-loader";
import { onDemand } from "@/renderer/platform/on-demand";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { MediaLoaderContext } from "@/renderer/transcript/media/media-contexts";
import { createToolCardRegistry } from "@/renderer/transcript/tools/tool-card-registry";
import { sampleWallet } from "@/renderer/vault/testing/sample-wallet";
import { SPECIMENS } from "@/stand-ins/service/cards/specimens";
import type { ToolSpecimen } from "@/stand-ins/service/cards/specimens/specimen";
import { cardFamilies } from "./build-workspace-pane-services";
import { sampleCardHost } from "./testing/sample-card-host";

/** Gives a text or number of a result, under the name that it has there, another value. */
type Change = (value: string | number, name: string) => unknown;

const isText = (value: string | number) => typeof value === "string";
/**
 * Inserted as HTML, the image would fail to load and its handler would set `wasHit`. Shown as
 * text, it leaves neither the flag nor an `onerror` attribute.
 */
const MARKUP = `<img src="x" onerror="window.wasHit = true"><script>window.wasHit = true</script>`;

/**
 * Each name completes the title of a test below. A change sees one text or number at a time and
 * returns what it doesn't concern unchanged.
 */
const CHANGES: Readonly<Record<string, Change>> = {
  "has no texts": (value) => (isText(value) ? undefined : value),
  "has other types": (value) => (isText(value) ? { text: value } : String(value)),
  "has a billion of everything": (value) => (isText(value) ? value : 1e9),
  "has less than nothing": (value) => (isText(value) ? value : -0.5),
  "names a currency, a time zone and times that don't exist": (value, name) =>
    /currency|zone|_at$|date/.test(name) ? "Mars/Olympus" : value,
  "has addresses that run something": (value) =>
    /^(https?|data):/.test(`${value}`) ? "javascript:wasHit=1" : value,
  "has addresses of files": (value) => (/^(https?|data):/.test(`${value}`) ? "file:///etc/passwd" : value),
  "has markup in its texts": (value, name) => (isText(value) && !/id$|^type$/.test(name) ? MARKUP : value),
};

/**
 * The host's top-level domain is reserved and never resolves, so no media comes from a real
 * service.
 */
const media = createMediaLoader({ apiOrigin: "https://service.invalid", getToken: async () => "" });
const { signal } = new AbortController();
const session = sampleCardHost({
  callbackTargets: DESKTOP_CALLBACK_TARGETS,
  signal,
  chat: sampleCardHost({ conversation: () => createObservableValue({ sends: [], messages: [] }) }),
  wallet: onDemand(async () => sampleWallet().wallet),
});
const registry = createToolCardRegistry(cardFamilies(sampleCardHost({ session })));

test("each card shows in every state", async () => {
  expect(await drawSpecimens((value) => value)).toEqual([]);
  const places = [...document.querySelectorAll("main > section")];
  // A section less than 8 pixels high counts as empty, which finds cards that rendered nothing
  // without throwing.
  const empty = places.filter(({ clientHeight }) => clientHeight < 8);
  // Without any sections the check for empty ones would pass for nothing.
  expect(places).not.toEqual([]);
  expect(empty.map((place) => place.getAttribute("aria-label"))).toEqual([]);
});

test.for(Object.entries(CHANGES))("a result that %s breaks no card, and nothing runs", async ([, change]) => {
  expect(await drawSpecimens(change)).toEqual([]);
  expect(
    document.querySelectorAll(`[href^="javascript:"], [href^="file:"], [src^="file:"], [onerror]`),
  ).toHaveLength(0);
  expect(window).not.toHaveProperty("wasHit");
});

/** Resolves to what broke. */
async function drawSpecimens(change: Change): Promise<readonly string[]> {
  // The boundaries add to this list while React renders, so it is complete only after the waiting
  // at the end.
  const failures: string[] = [];
  const cards = Object.entries(SPECIMENS).flatMap(([family, specimens]) =>
    Object.entries(specimens(SAMPLE_SCENE)).map(([name, specimen]) => {
      // Phone calls among the specimens are no tools and have no entry in the registry to draw
      // them.
      if ("phone_call" in specimen) return undefined;
      const key = `${family} ${name}`;
      return (
        <section key={key} aria-label={key}>
          <Guard onFailure={(error) => failures.push(`${key}: ${error.message}`)}>
            {cardOf(
              [specimen].flat().map((tool) => ({
                ...tool,
                ...changed({ input: tool.input, content: tool.content, decision: tool.decision }, change),
              })),
            )}
          </Guard>
        </section>
      );
    }),
  );
  await renderScreen(
    <MediaLoaderContext value={media}>
      <main>{cards}</main>
    </MediaLoaderContext>,
  );
  // All families load at once, and a place whose card can't load says so. Only one that stays for ever is a fault.
  while (document.querySelector(`.${placeStyles.place}`)) await new Promise(requestAnimationFrame);
  return failures;
}

/** As the transcript reads it, whose rows are all lost if that fails. */
function cardOf(tools: readonly ToolSpecimen[]): ReactNode {
  // Only the first state is drawn; the others just pass through the registry's reading below.
  const [state, ...others] = specimenStates(tools);
  if (!state) return undefined;
  // The results don't matter here, only that neither call throws. This runs while the sections are
  // being built, outside their boundaries, so an error here rejects `drawSpecimens` as a whole
  // instead of joining the list of failures.
  for (const { invocation } of [state, ...others]) {
    registry.horizontalGroup(invocation);
    registry.snapshot(invocation);
  }
  const { viewer, threadId } = SAMPLE_SCENE;
  const context = { viewerId: viewer.id, threadId, canSend: true, send: async () => true };
  // An invisible card gives false, which React renders as nothing. The first test then finds its
  // section empty.
  return registry.isVisible(state.invocation, new Date()) && registry.render(state, context);
}

/**
 * Walks through nested data and applies the change to each text and number, under the key where it
 * stands. With the change of currencies, { amount: 12, currency: "EUR" } keeps its 12 and gets
 * "Mars/Olympus". Booleans, null and undefined stay as they are.
 */
function changed<Value>(value: Value, change: Change, name = ""): Value {
  if (typeof value === "string" || typeof value === "number") return change(value, name) as Value;
  if (typeof value !== "object" || value === null) return value;
  // In an array the key is the index, so a text in a list under "dates" is judged by the name "0",
  // not by that of the list.
  const entries = Object.entries(value).map(([key, each]) => [key, changed(each, change, key)]);
  return (Array.isArray(value) ? entries.map(([, each]) => each) : Object.fromEntries(entries)) as Value;
}

/**
 * React has error boundaries only as classes. This one catches what is thrown while the cards
 * below it render, but not errors in event handlers or in promises that nobody awaits.
 */
class Guard extends Component<Readonly<{ onFailure(error: Error): void; children: ReactNode }>> {
  override state = { hasFailed: false };

  /**
   * Takes the broken card off the page; the report follows in `componentDidCatch`, where side
   * effects are allowed.
   */
  static getDerivedStateFromError() {
    return { hasFailed: true };
  }

  override componentDidCatch(error: Error) {
    this.props.onFailure(error);
  }

  /**
   * False renders nothing, so the neighbouring sections stay in place after a failure.
   */
  override render() {
    return !this.state.hasFailed && this.props.children;
  }
}
