import type { Server } from "node:http";

let app: Promise<Server> | undefined;

/** The person opens and ends the app. */
export const t3Code = {
  isT3CodeOpen: () => app !== undefined,
  async openT3Code(): Promise<void> {
    app ??= import("./app").then(({ startApp }) => startApp());
    try {
      await app;
    } catch (error) {
      app = undefined;
      throw error;
    }
  },
  async endT3Code(): Promise<void> {
    const server = await app;
    app = undefined;
    server?.close();
    server?.closeAllConnections();
  },
};
