import type {
  CallOperation,
  ControlFailure,
  GroupCallState,
} from "@/renderer/calls/records/group-call-state";
import { withSignals } from "@/renderer/platform/async/abort";
import type { Effect } from "@/renderer/platform/async/abortable-scope";
import { waitForSnapshot } from "@/renderer/platform/async/wait-for-snapshot";
import { callLog } from "./call-log";
import type { CurrentCall } from "./current-call";

/** Whether what was asked for has happened. */
type IsDone = (state: GroupCallState) => boolean;

/**
 * Shows an operation as under way until its work has ended, and then its failure. What the call's end interrupts
 * shows nothing any more.
 */
export function startOperation(
  call: CurrentCall,
  operation: CallOperation,
  start: (effect: Effect) => unknown,
  work: (signal: AbortSignal) => Promise<ControlFailure | undefined>,
  isDone?: IsDone,
): void {
  call.publish({ controlFailure: undefined });
  call.setChanging(operation, true);
  start(async (signal) => {
    const controlFailure = await work(signal);
    if (signal.aborted) return;
    call.setChanging(operation, false);
    if (controlFailure) await showFailure(call, controlFailure, signal, isDone);
  });
}

/** The service may have done it all the same: once the call shows that, the failure goes. */
export async function showFailure(
  call: CurrentCall,
  controlFailure: ControlFailure,
  signal: AbortSignal,
  isDone?: IsDone,
): Promise<void> {
  if (isDone?.(call.getSnapshot())) return;
  call.publish({ controlFailure });
  if (!isDone) return;
  const isOver = (state: GroupCallState) => state.controlFailure !== controlFailure || isDone(state);
  await waitForSnapshot(call, (state) => isOver(state) || undefined, signal);
  if (call.getSnapshot().controlFailure === controlFailure) call.publish({ controlFailure: undefined });
}

/** The failure when the request fails, and nothing otherwise. */
export async function failureOf<const Failure>(
  request: Promise<unknown>,
  signal: AbortSignal,
  warning: string,
  failure: Failure,
): Promise<Failure | undefined> {
  try {
    await request;
    return undefined;
  } catch (error) {
    if (!signal.aborted) callLog.warning(warning, { error });
    return failure;
  }
}

const SHOW_MS = 5000;

/** Whether the room shows within a moment what the service has taken. */
export async function showsInTime(
  call: CurrentCall,
  isShown: (state: GroupCallState) => boolean,
  signal: AbortSignal,
): Promise<boolean> {
  const tooLate = new AbortController();
  const timer = setTimeout(() => tooLate.abort(), SHOW_MS);
  try {
    return await withSignals([signal, tooLate.signal], (either) =>
      waitForSnapshot(call, (state) => isShown(state) || undefined, either),
    );
  } catch {
    return false;
  } finally {
    clearTimeout(timer);
  }
}
