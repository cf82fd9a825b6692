import { ServiceRefusal } from "@/stand-ins/service/routes";

/** The code of every text message and e-mail. */
export const EVERY_CODE = "000000";
export const RESEND_SECONDS = 30;
export const MAX_WRONG_CODES = 5;

export type Codes = Readonly<{
  /** A code for one purpose. It takes the place of the one before. */
  send(purpose: string): void;
  /** Refuses all but the right one, which stays good until it is used. */
  check(purpose: string, code: string): void;
  use(purpose: string): void;
}>;

/** What the service calls a code that can't be taken. */
type Refusals = Readonly<{ wrong: string; expired: string; exhausted: string }>;

const CODE_LIFETIME_MS = 10 * 60_000;

export function createCodes(now: () => number, refusals: Refusals): Codes {
  const sent = new Map<string, { expiresAt: number; wrongCodes: number }>();
  return {
    send: (purpose) => void sent.set(purpose, { expiresAt: now() + CODE_LIFETIME_MS, wrongCodes: 0 }),
    check(purpose, code) {
      const waiting = sent.get(purpose);
      if (!waiting || waiting.expiresAt <= now())
        throw new ServiceRefusal(410, { error_code: refusals.expired });
      if (waiting.wrongCodes >= MAX_WRONG_CODES)
        throw new ServiceRefusal(429, {
          error_code: refusals.exhausted,
          retry_after_seconds: RESEND_SECONDS,
        });
      if (code === EVERY_CODE) return;
      waiting.wrongCodes += 1;
      throw new ServiceRefusal(400, { error_code: refusals.wrong });
    },
    use: (purpose) => void sent.delete(purpose),
  };
}
