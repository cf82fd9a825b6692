import type { Koffi } from "./foreign-functions";

type TypeSpec = Parameters<Koffi["sizeof"]>[0];

// biome-ignore lint/suspicious/noExplicitAny: the types beside it tell what a function is called with.
type Run<Result = unknown> = (...values: any[]) => Result;

export const HRESULT = "int32";
/** Comes as a number, and not as what lies there. */
export const ADDRESS = "void *";

/** In the words of the foreign-function interface. */
export type SystemFunction = Readonly<{ result: string; parameters: readonly string[]; run: Run }>;

/** A function that takes its time, such as for a dialog, and then writes its answer where the caller wants it. */
type SlowFunction = Omit<SystemFunction, "run"> & Readonly<{ start: Run<Promise<Run>> }>;

export type SystemFunctions = Readonly<Record<string, SystemFunction | SlowFunction>>;

/**
 * What the host gets for a library of Windows. Its own types decide how its values reach the functions, as they do for
 * the real ones.
 */
export function createSystemLibrary(koffi: Koffi, functions: SystemFunctions) {
  return {
    func(_convention: string, name: string, result: TypeSpec, parameters: TypeSpec[]) {
      const found = functions[name];
      if (!found) throw new Error(`Cannot find function '${name}' in shared library`);
      if (parameters.length !== found.parameters.length) {
        throw new Error(`${name} takes ${found.parameters.length} parameters`);
      }
      const type = koffi.proto("__stdcall", null, result, parameters);
      const bind = (run: Run) => koffi.decode(functionAddress(koffi, { ...found, run }), type);
      return "run" in found ? bind(found.run) : { async: callInTwo(bind, found.start) };
    },
  };
}

export function functionAddress(koffi: Koffi, { result, parameters, run }: SystemFunction): bigint {
  return koffi.register(run, koffi.pointer(koffi.proto(result, [...parameters])));
}

/**
 * The real interface has a thread of its own wait for the person, which JavaScript can't. So this calls twice with the
 * same values: once to start, and once to have the answer written.
 */
function callInTwo(bind: (run: Run) => Run, start: Run<Promise<Run>>) {
  let run: Run = start;
  const native = bind((...parameters) => run(...parameters));
  const call = (next: Run, values: readonly unknown[]) => {
    run = next;
    return native(...values);
  };
  return (...values: unknown[]) => {
    const done = values.pop() as (error: unknown, result?: unknown) => void;
    const answer = new Promise<Run>((resolve) => {
      const begin: Run = (...parameters) => {
        resolve(start(...parameters));
        return 0;
      };
      call(begin, values);
    });
    answer.then((write) => call(write, values)).then((result) => done(null, result), done);
  };
}
