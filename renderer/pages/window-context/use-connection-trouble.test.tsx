import { expect, onTestFinished, test, vi } from "vitest";
import { renderHook } from "vitest-browser-react";
import type { ConnectionStatus } from "@/renderer/chat/connection/connection";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { useConnectionTrouble } from "./use-connection-trouble";

test("a chat that opens during an outage knows of it as long as the window does, and of the next one anew", async () => {
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout", "performance"] });
  onTestFinished(() => void vi.useRealTimers());
  const connection = createObservableValue<ConnectionStatus>("connecting");
  const ask = () => renderHook(() => useConnectionTrouble(connection));
  const { result: banner, act } = await ask();
  const pass = (ms: number) => act(() => void vi.advanceTimersByTime(ms));
  await pass(4000);
  const early = await ask();
  expect([banner.current, early.result.current]).toEqual([undefined, undefined]);
  await pass(1000);
  const late = await ask();
  const told = () => [banner, early.result, late.result].map(({ current }) => current);
  expect(told()).toEqual(["unreachable", "unreachable", "unreachable"]);

  await act(() => connection.set("live"));
  await act(() => connection.set("connecting"));
  await pass(4000);
  expect(told()).toEqual([undefined, undefined, undefined]);
  await pass(1000);
  expect(told()).toEqual(["unreachable", "unreachable", "unreachable"]);
});
