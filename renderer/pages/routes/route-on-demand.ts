// biome-ignore lint/style/noRestrictedImports: the one place that keeps it from reloading
import { lazyRouteComponent } from "@tanstack/react-router";

/**
 * A route's component, loaded when the router first needs it. If it doesn't load, the route's error screen stands in,
 * and trying again loads it.
 */
export function routeOnDemand<Module extends Record<string, unknown>, Name extends keyof Module & string>(
  load: () => Promise<Module>,
  name: Name,
) {
  // The router would reload the whole page for a missing script, and what is open in it would be lost. It knows such
  // a failure by the browser's message.
  const loadOrFail = () =>
    load().catch((error: unknown) => {
      throw new Error(`Could not load ${name}`, { cause: error });
    });
  return lazyRouteComponent(loadOrFail, name);
}
