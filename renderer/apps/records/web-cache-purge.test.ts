/*
 * Checks when a purge is run and which epoch is recorded, with `start` standing in for the host's
 * events, the epoch request and the cache. `announce` sends an epoch as an event, while
 * `reconnect` fires the callback given to `follow`, which makes the code ask again. The epoch
 * already applied is 1 at the start of each test.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import type { HostEvent } from "@/renderer/chat/wire/stream-events";
import { createEmitter } from "@/renderer/platform/state/emitter";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { createAppsWebCachePurge } from "./web-cache-purge";

/**
 * A timer runs after the promise callbacks already queued, so a purge that resolves at once has
 * been recorded by then.
 */
const settle = () => new Promise((resolve) => setTimeout(resolve));

function start(epoch?: number) {
  const lifetime = new AbortController();
  onTestFinished(() => lifetime.abort());
  const hostEvents = createEmitter<HostEvent>();
  const live = createEmitter();
  const applied = createObservableValue(1);
  const purge = vi.fn(async () => {});
  const webCacheEpoch = vi.fn(async () => epoch);
  createAppsWebCachePurge({
    chat: {
      hostEvents,
      follow: (_types, callback) => live.subscribe(callback),
    },
    api: { webCacheEpoch },
    applied,
    purge,
    signal: lifetime.signal,
  });
  return {
    purge,
    webCacheEpoch,
    applied: applied.getSnapshot,
    reconnect: live.emit,
    end: () => lifetime.abort(),
    async announce(web_cache_epoch: unknown) {
      hostEvents.emit({ type: "client_maintenance", payload: { web_cache_epoch } });
      await settle();
    },
  };
}

test("purges once for each higher epoch, and again after a failure", async () => {
  const { purge, applied, announce, end } = start();
  await announce(1);
  await announce("soon");
  expect(purge).not.toHaveBeenCalled();

  // The first purge is held open, so the second 2 is dropped as already in flight, while 3 passes
  // it and finishes first.
  let finish = () => {};
  purge.mockReturnValueOnce(new Promise((resolve) => (finish = resolve)));
  await announce(2);
  await announce(2);
  expect(purge).toHaveBeenCalledTimes(1);
  await announce(3);
  expect(applied()).toBe(3);
  finish();
  await settle();
  // The late end of purge 2 must not take the record back from 3 to 2.
  expect(applied()).toBe(3);

  purge.mockRejectedValueOnce(new Error("Busy"));
  await announce(4);
  expect(applied()).toBe(3);
  await announce(4);
  expect(applied()).toBe(4);
  end();
  await announce(5);
  // The four calls are for 2, 3, the failed 4 and the repeated 4; 5 comes after the abort.
  expect(purge).toHaveBeenCalledTimes(4);
});

test("asks for the epoch that it may have missed", async () => {
  const { applied, webCacheEpoch, reconnect } = start(2);
  await settle();
  expect(applied()).toBe(2);

  webCacheEpoch.mockResolvedValue(3);
  reconnect();
  await settle();
  expect(applied()).toBe(3);
});
