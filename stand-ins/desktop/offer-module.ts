import Module from "node:module";
import { basename } from "node:path";

type Loader = { _load(request: string, ...rest: unknown[]): unknown };

/** Gives the host what it requires by this name, in the place of what this machine can't load or shouldn't. */
export function offerModule(name: string, exports: unknown): void {
  const loader = Module as unknown as Loader;
  const { _load: load } = loader;
  loader._load = (request, ...rest) => (basename(request) === name ? exports : load(request, ...rest));
}
