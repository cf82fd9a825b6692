/*
 * Starts the next run twice from one command line, without a link and with one, and expects the
 * same lasting switch both times. The mock has relaunch but no exit, so only that way of starting
 * can pass.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import { desktopCallbackScheme } from "@/packages/desktop-contract/provider-sign-in";
import { startNextRun } from "./start-next-run";

const app = vi.hoisted(() => ({ relaunch: vi.fn() }));
vi.mock("electron", () => ({ app }));

test("the next run shows its window and opens only its own link, whatever started this one", () => {
  const { argv } = process;
  onTestFinished(() => {
    process.argv = argv;
  });
  process.argv = [
    "vesk",
    "--opened-at-login",
    "--updated",
    "--user-data-dir=elsewhere",
    `${desktopCallbackScheme}://threads/lisbon`,
  ];
  startNextRun({});
  // Differs from the link in the command line, so the result shows which of the two was kept.
  const link = `${desktopCallbackScheme}://threads/maya`;
  startNextRun({ link });
  expect(app.relaunch.mock.calls).toEqual([
    [{ args: ["--user-data-dir=elsewhere"] }],
    [{ args: ["--user-data-dir=elsewhere", link] }],
  ]);
});
