/*
 * Keeps one handler for each channel and runs it with the event and the values of a call.
 */
import type { IpcMain, IpcMainInvokeEvent } from "electron";

type Handler = Parameters<IpcMain["handle"]>[1];

const handlers = new Map<string, Handler>();

export const ipcMain = {
  handle(channel, handler) {
    if (handlers.has(channel)) throw new Error(`The channel ${channel} has a handler already`);
    handlers.set(channel, handler);
  },
  removeHandler(channel) {
    handlers.delete(channel);
  },
} satisfies Partial<IpcMain>;

export async function answerInvoke(
  event: IpcMainInvokeEvent,
  channel: string,
  values: unknown[],
): Promise<unknown> {
  const handler = handlers.get(channel);
  // As the function is async, a missing handler rejects the promise instead of throwing at the
  // caller, just like an error in the handler.
  if (!handler) throw new Error(`No handler registered for '${channel}'`);
  return handler(event, ...values);
}
