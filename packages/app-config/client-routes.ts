type ParameterForms = Readonly<Record<string, RegExp>>;

const IDENTIFIER = /^[\w-]+$/;
/** As the service makes them for groups and workspaces. */
export const GROUP_LINK_TOKEN = /^[\w-]{43}$/;
export const USERNAME = /^\w{4,30}$/;

/**
 * Every address of the client's pages, with the form of its parameters. The host answers these with the page, so
 * a screen that is missing here works until somebody reloads it.
 */
const CLIENT_ROUTES = {
  "/": {},
  "/sign-in": {},
  "/onboarding": {},
  "/text": {},
  "/explore": {},
  "/widgets": {},
  "/capture": {},
  "/gmail-auth-result": {},
  "/dev/playground": {},
  "/dev/rooms": {},
  "/threads/$threadId": { threadId: IDENTIFIER },
  /** A chat of the system's Messages, or one that is still being composed. */
  "/messages/$chatId": { chatId: /^(?:[1-9]\d{0,18}|draft-[\da-f-]{36})$/ },
  "/user/$username": { username: USERNAME },
  "/group/join/$token": { token: GROUP_LINK_TOKEN },
  "/workspace/$workspaceId": { workspaceId: /^[\w-]{1,128}$/ },
  "/workspace/join/$token": { token: GROUP_LINK_TOKEN },
  "/workspace/link/$token": { token: GROUP_LINK_TOKEN },
  "/popout/$threadId/$appId": { threadId: IDENTIFIER, appId: IDENTIFIER },
} as const satisfies Record<string, ParameterForms>;

export type ClientRoute = keyof typeof CLIENT_ROUTES;

/** Named as the router wants a destination. */
export type ClientLocation = {
  [Route in ClientRoute]: Readonly<{
    to: Route;
    params: Readonly<Record<keyof (typeof CLIENT_ROUTES)[Route], string>>;
  }>;
}[ClientRoute];

/** Whether the client has a page at this path, which carries no query and is already decoded. */
export function isClientRoute(path: string): boolean {
  return readClientPath(path) !== undefined;
}

/** The route that a path leads to, with its parameters, or nothing when a parameter hasn't its form. */
export function readClientPath(path: string): ClientLocation | undefined {
  const segments = path.split("/");
  for (const [to, forms] of Object.entries<ParameterForms>(CLIENT_ROUTES)) {
    const params = readParameters(to.split("/"), segments, forms);
    if (params) return { to, params } as ClientLocation;
  }
  return undefined;
}

function readParameters(
  route: readonly string[],
  segments: readonly string[],
  forms: ParameterForms,
): Record<string, string> | undefined {
  if (route.length !== segments.length) return undefined;
  const params: Record<string, string> = {};
  for (const [index, expected] of route.entries()) {
    const segment = segments[index] ?? "";
    if (!expected.startsWith("$")) {
      if (segment !== expected) return undefined;
      continue;
    }
    const name = expected.slice(1);
    if (!forms[name]?.test(segment)) return undefined;
    params[name] = segment;
  }
  return params;
}
