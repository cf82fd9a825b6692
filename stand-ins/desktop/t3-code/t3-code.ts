/*
 * Keeps the app's start as one shared promise, so that parallel openings start it once; a failed
 * start is forgotten and can be tried again.
 */
import type { startApp } from "./app";

let app: ReturnType<typeof startApp> | undefined;

/** The person opens and ends the app. */
export const t3Code = {
  isT3CodeOpen: () => app !== undefined,
  async openT3Code(): Promise<void> {
    app ??= import("./app").then((module) => module.startApp());
    try {
      await app;
    } catch (error) {
      app = undefined;
      throw error;
    }
  },
  async endT3Code(): Promise<void> {
    const running = await app;
    app = undefined;
    running?.stop();
  },
};
