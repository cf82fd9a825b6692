import { type ClientRoute, readClientPath } from "@/packages/app-config/client-routes";

/** The routes that the page may go to after signing in or onboarding, each with the one query that it may carry. */
const DESTINATIONS: Partial<Record<ClientRoute, string>> = {
  "/": "",
  "/widgets": "",
  "/text": "",
  "/threads/$threadId": "",
  "/group/join/$token": "?call=true",
  "/user/$username": "",
  "/workspace/join/$token": "",
  "/workspace/link/$token": "",
  "/workspace/$workspaceId": "?setup=tools",
};

/** The value comes from the address, so from anyone: nothing but a known destination is followed. */
export function parseReturnTo(value: unknown): string | undefined {
  if (typeof value !== "string") return undefined;
  const [path = ""] = value.split("?");
  const route = readClientPath(path)?.to;
  const query = route && DESTINATIONS[route];
  return query !== undefined && (value === path || value === path + query) ? value : undefined;
}

/** The search of the sign-in and onboarding routes. A bad `returnTo` reads as absent and never fails the route. */
export function returnToSearchSchema(search: Record<string, unknown>): { returnTo?: string } {
  return { returnTo: parseReturnTo(search.returnTo) };
}
