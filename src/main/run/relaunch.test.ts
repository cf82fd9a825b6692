/*
 * Gives the process a command line with a login mark, a lasting switch and a link, and expects
 * only the switch to reach app.relaunch; the real command line is put back afterwards, since the
 * whole test process shares it.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import { desktopCallbackScheme } from "@/packages/desktop-contract/provider-sign-in";
import { relaunch } from "./relaunch";

const app = vi.hoisted(() => ({ relaunch: vi.fn(), quit: vi.fn(), once: vi.fn() }));
vi.mock("electron", () => ({ app }));

test("the next run shows its window and opens no link, whatever started this one", () => {
  const { argv } = process;
  onTestFinished(() => {
    process.argv = argv;
  });
  process.argv = [
    "vesk",
    "--opened-at-login",
    "--user-data-dir=elsewhere",
    `${desktopCallbackScheme}://threads/lisbon`,
  ];
  relaunch();
  expect(app.relaunch).toHaveBeenCalledWith({ args: ["--user-data-dir=elsewhere"] });
});
