import { readFile } from "node:fs/promises";
import { join } from "node:path";
import type { Locator } from "playwright-core";

export type FirstScreen = Readonly<{
  /** When it was on the display, by the system's clock. */
  shownAt: number;
  /** The scripts and styles that the page had asked for when it drew it, as `/assets/…`. */
  files: readonly string[];
}>;

type ContentPaint = PerformanceEntry & Readonly<{ element: Element | null; paintTime: number }>;

/**
 * What the browser has recorded of the way to the screen with this element. The screen counts from the first paint
 * of a text in its `main` or its frame, so a loading mark before it doesn't. Ask before any input, which ends the record.
 */
export function readFirstScreen(sign: Locator): Promise<FirstScreen> {
  return sign.evaluate(async (element) => {
    const paint = await new Promise<ContentPaint>((resolve, reject) => {
      setTimeout(() => reject(new Error("The screen was never painted")), 20_000);
      new PerformanceObserver((list) => {
        const paints = list.getEntries() as ContentPaint[];
        const first = paints.find((each) =>
          element.closest("main, [data-workspace]")?.contains(each.element),
        );
        if (first) resolve(first);
      }).observe({ type: "largest-contentful-paint", buffered: true });
    });
    // A request is on record only once it is answered.
    await Promise.all(
      [...document.querySelectorAll<HTMLLinkElement>("link[rel=modulepreload]")].map(({ href }) =>
        fetch(href),
      ),
    );
    const paths = performance
      .getEntriesByType("resource")
      .filter(({ startTime }) => startTime < paint.paintTime)
      .map(({ name }) => new URL(name).pathname);
    return {
      shownAt: performance.timeOrigin + paint.startTime,
      files: [...new Set(paths)].filter((path) => /\.(?:js|css)$/.test(path)),
    };
  });
}

/** The source files in these scripts of a build, or in all of them. */
export async function modulesOf(folder: string, files?: readonly string[]): Promise<string[]> {
  const modules = await modulesByScript(folder);
  return (files ?? Object.keys(modules)).flatMap((file) => modules[file] ?? []);
}

/** The scripts of a build, as `/assets/…`, with the source files in each. */
export async function modulesByScript(folder: string): Promise<Record<string, string[]>> {
  return JSON.parse(await readFile(join(folder, "page-modules.json"), "utf8"));
}
