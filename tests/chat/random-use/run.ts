import { onTestFinished, vi } from "vitest";
import { configureLogging } from "@/packages/log/logger";
import { createChatDevice, pass } from "@/tests/chat/chat-device";
import { createDice, type Dice } from "./dice";
import { ELSEWHERE_STEPS } from "./elsewhere-steps";
import { createLedger } from "./ledger";
import { DROP_EVENTS, endMishaps, MISHAPS } from "./mishaps";
import { type Page, startPage } from "./page";
import { READING_STEPS } from "./reading-steps";
import { checkDraftsAreWritten, checkRestingRules } from "./resting-rules";
import { checkStandingRules, checkWrite } from "./standing-rules";
import type { Step } from "./step";
import { WRITING_STEPS } from "./writing-steps";

const SPELLS = 25;
const STEPS_IN_SPELL = 80;
/** Longer than the slowest request, the longest back-off and three attempts at a send. */
const REST_MS = 100_000;
/** Longer than a service in its moods takes for a page and the one after it. */
const ANSWERED_MS = 3_000;
const TOLD_STEPS = 120;

/**
 * Two windows of one account and the service, through 2,000 steps. They come in spells, each with a pace and a choice of
 * steps of its own, since a few kinds of trouble at a time reach states that all of them at once never would.
 */
export async function runRandomUse(seed: number, spells = SPELLS, moods?: number): Promise<void> {
  const dice = createDice(seed);
  const device = createChatDevice();
  if (moods !== undefined) device.service.moods.set(moods);
  const { maya, lisbon, main } = device.threads;
  const ledger = createLedger([maya, lisbon, main]);
  const story: string[] = [];
  const tell = (line: string) => story.push(`${new Date().toISOString().slice(11, 23)} ${line}`);
  device.chat.seedMessages({ thread: lisbon, count: 220 });
  device.chat.setAssistant({ answers: true });
  configureLogging({
    minimumLevel: "error",
    sinks: [
      { write: ({ message }) => void (message.includes("listener") && ledger.complaints.push(message)) },
    ],
  });
  const start = (name: string) =>
    startPage({ name, device, dice, onWrite: (...write) => checkWrite(ledger, ...write) });
  let pages = [start("window A"), start("window B")];
  let spellNumber = 1;
  const living = () => pages.filter((page) => page.isAlive());
  onTestFinished(() => {
    for (const page of pages) page.kill();
  });

  try {
    for (; spellNumber <= spells; spellNumber++) await spell();
  } catch (error) {
    console.log(story.slice(-TOLD_STEPS).join("\n"));
    if (error instanceof Error) error.message = `CHAT_SEED=${seed}, spell ${spellNumber}: ${error.message}`;
    throw error;
  }

  async function spell(): Promise<void> {
    const steps = [
      ...[...WRITING_STEPS, ...READING_STEPS, ...ELSEWHERE_STEPS].filter(() => dice.chance(0.8)),
      ...MISHAPS.filter(() => dice.chance(0.4)),
    ];
    const killShare = dice.pick([0, 0, 0.02, 0.1]);
    const longestPauseMs = dice.pick([20, 300, 2_000]);
    const favourite = dice.pick([lisbon, maya, undefined]);
    for (let count = 0; count < STEPS_IN_SPELL; count++) {
      const page = dice.pickIfAny(pages) as Page;
      const threadId = pickThread(page, favourite);
      if (page.isAlive()) take(pickStep(dice, steps), page, threadId, killShare);
      else restart(page);
      await vi.advanceTimersByTimeAsync(dice.chance(0.5) ? 0 : dice.below(longestPauseMs));
      checkStandingRules(device, ledger, living());
    }
    await rest(steps.includes(DROP_EVENTS));
  }

  /** Without a favourite, the thread that was started last is one. */
  function pickThread(page: Page, favourite: string | undefined): string {
    const offered = [...ledger.threadIds].filter(page.offers);
    return (dice.chance(0.65) ? (favourite ?? offered.at(-1)) : dice.pickIfAny(offered)) ?? main;
  }

  function take(step: Step, page: Page, threadId: string, killShare: number): void {
    const outcome = step.take({ device, ledger, dice, page, threadId });
    const detail = typeof outcome === "string" ? outcome : "";
    const isKilled = dice.chance(killShare);
    tell(`${page.name} in ${threadId}: ${step.name} ${detail}${isKilled ? ", and is killed" : ""}`);
    if (isKilled) page.killSoon();
  }

  function restart(dead: Page): void {
    tell(`${dead.name} starts again`);
    pages = pages.map((page) => (page === dead ? start(page.name) : page));
  }

  /** The trouble ends, and the person does no more than come back to each window and press "Try again". */
  async function rest(owesReconnect: boolean): Promise<void> {
    tell(owesReconnect ? "The trouble ends with a new connection" : "The trouble ends");
    if (owesReconnect) {
      device.service.events.calm();
      device.service.events.cut();
      await pass(dice.below(4_000));
    }
    endMishaps(device);
    await pass(100);
    for (const page of pages) {
      if (page.isAlive()) page.surroundings.online.set(true);
      else restart(page);
    }
    await pass(REST_MS);
    pages.forEach(checkDraftsAreWritten);
    for (const page of pages) {
      page.surroundings.focus.emit();
      for (const { drawn, conversation } of page.screens.values())
        if (drawn.status === "error") page.whenSettled(conversation.refresh());
    }
    await check();

    // Now and then, so that conversations also stay unopened through several spells.
    if (dice.chance(0.5)) return;
    tell("Every conversation is opened");
    for (const page of pages) [...ledger.threadIds].filter(page.offers).forEach(page.show);
    await check();
  }

  async function check(): Promise<void> {
    await pass(ANSWERED_MS);
    checkStandingRules(device, ledger, pages);
    checkRestingRules(device, ledger, pages);
  }
}

function pickStep(dice: Dice, steps: readonly Step[]): Step {
  let left = dice.fraction() * steps.reduce((sum, { weight }) => sum + weight, 0);
  for (const step of steps) {
    left -= step.weight;
    if (left < 0) return step;
  }
  throw new Error("A spell has no steps");
}
