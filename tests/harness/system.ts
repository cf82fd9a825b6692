import type { ChildProcess } from "node:child_process";
import type { SystemActions } from "@/stand-ins/desktop/system-actions";
import type { SystemAnswer } from "@/stand-ins/desktop/system-control";

/** Every action of the desktop stand-in, from outside its process. */
export type System = Readonly<{
  [Action in keyof SystemActions]: (
    ...parameters: Parameters<SystemActions[Action]>
  ) => Promise<Awaited<ReturnType<SystemActions[Action]>>>;
}>;

export function controlSystem(host: ChildProcess): System {
  const waiting = new Map<number, (answer: SystemAnswer) => void>();
  let lastId = 0;
  host.on("message", (answer: SystemAnswer) => {
    waiting.get(answer.id)?.(answer);
    waiting.delete(answer.id);
  });
  host.once("exit", () => {
    // Without this, a call that was still waiting would never settle.
    for (const [id, settle] of waiting) settle({ id, failure: "The client has ended" });
  });
  const order = (action: string, parameters: unknown[]) =>
    new Promise((resolve, reject) => {
      const id = ++lastId;
      waiting.set(id, ({ failure, result }) => (failure ? reject(new Error(failure)) : resolve(result)));
      host.send({ id, action, parameters }, (error) => error && reject(error));
    });
  // Names aren't checked here: `system.views()` sends the action "views" with an empty list of
  // parameters.
  return new Proxy({} as System, {
    get:
      (_system, action) =>
      (...parameters: unknown[]) =>
        order(String(action), parameters),
  });
}
