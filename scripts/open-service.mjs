import { pathToFileURL } from "node:url";
import { ROOT, SetupError } from "./setup.mjs";

/** Where the development build looks for the service (.env.development). */
const DEVELOPMENT_PORT = 7810;

/**
 * Starts the built service stand-in, or joins the one that already answers there.
 * @returns {Promise<{ address: string, stop(): Promise<void> }>}
 */
export async function openService(port = DEVELOPMENT_PORT) {
  const { startService } = await import(pathToFileURL(`${ROOT}dist/stand-ins/service.js`).href);
  try {
    return await startService({ port });
  } catch (error) {
    if (/** @type {NodeJS.ErrnoException} */ (error).code !== "EADDRINUSE") throw error;
    const address = `http://127.0.0.1:${port}/`;
    const ready = await fetch(`${address}stand-in/ready`).catch(() => undefined);
    if (!ready?.ok)
      throw new SetupError(
        `Port ${port} or ${port + 1} is taken by another program, and the service stand-in needs both.`,
      );
    return { address, stop: async () => {} };
  }
}
