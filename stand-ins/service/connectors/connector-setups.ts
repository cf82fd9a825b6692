/*
 * Sets up connectors by a code that passes between the person's client and the provider's page.
 * Starting a setup stores it under a random state, and the client then polls for progress while
 * the person acts on the page. Progress is worked out from the status and the time since it
 * changed, with no timers. The poll that finds a verified setup settled is what adds the
 * connection. The returned function lists these connectors for a scope, for the list that joins
 * them with others.
 */
import { randomUUID } from "node:crypto";
import * as z from "zod/mini";
import type { ChatRoutes, SignedInRequest } from "@/stand-ins/service/chat/chat-routes";
import { outsideAddress, outsidePage } from "@/stand-ins/service/outside-page";
import { readFields } from "@/stand-ins/service/read-fields";
import { type Routes, refuse } from "@/stand-ins/service/routes";
import type { Connections, Scope } from "./connections";

type Needs = Readonly<{ routes: Routes; chatRoutes: ChatRoutes; connections: Connections; now(): number }>;

type Setup = {
  readonly state: string;
  readonly scope: Scope;
  readonly connector: (typeof CONNECTORS)[number];
  /** What the person takes to the provider's page, or brings back from it. */
  readonly code: string;
  /**
   * Only what has to be remembered. The client also sees "preparing" and "connected", which
   * progressOf derives from the time.
   */
  status: "waiting" | "verifying" | "declined";
  /** When it came to its status. Each stays for a moment, as with a real provider. */
  since: number;
};

/**
 * The flag acceptsCode tells which way the code travels. If true, the provider's page shows it and
 * the person enters it in the client. If false, the client shows it and the person types it into
 * the page.
 */
const CONNECTORS = [
  {
    id: "larkspur_code",
    title: "Larkspur Code",
    summary: "Builds with your Larkspur plan.",
    acceptsCode: false,
  },
  { id: "quill_code", title: "Quill Code", summary: "Builds with your Quill plan.", acceptsCode: true },
] as const;

const PATH = "device";
const MOMENT_MS = 1500;

/** The connectors that are set up with a code. Returns their entries in the list of all connectors. */
export function addConnectorSetups({ routes, chatRoutes, connections, now }: Needs) {
  const { signedIn } = chatRoutes;
  const setups = new Map<string, Setup>();

  signedIn("POST api/v1/connectors/:connector/setup", (request) => {
    const scope = scopeIn(request);
    const setup: Setup = {
      state: randomUUID(),
      scope,
      connector: connectorOf(request),
      code: randomUUID().slice(0, 8).toUpperCase(),
      status: "waiting",
      since: now(),
    };
    setups.set(setup.state, setup);
    return progressOf(setup);
  });
  signedIn("GET api/v1/connectors/:connector/setup/:state", (request) => progressOf(setupOf(request)));
  signedIn("POST api/v1/connectors/:connector/setup/:state", (request) => {
    const setup = setupOf(request);
    const { code } = readFields(request, { code: z.string() });
    // A connector whose code belongs on the provider's page refuses any code from the client, even
    // the right one.
    if (!setup.connector.acceptsCode || code !== setup.code) refuse(400, "invalid_code");
    verify(setup);
    return progressOf(setup);
  });
  signedIn("DELETE api/v1/connectors/:connector/setup/:state", (request) => {
    setups.delete(setupOf(request).state);
  });
  // The connection's handle is the connector's own id, as progressOf stored it, so the id is
  // passed twice. Removal goes by owner, and so reaches the connection in each of the person's
  // scopes.
  signedIn("DELETE api/v1/connectors/:connector/setup", (request) => {
    const { id } = connectorOf(request);
    // Called only for its refusals; the scope itself isn't needed.
    scopeIn(request);
    connections.remove(request.account, id, id);
  });

  routes.on(`GET provider/${PATH}`, ({ query }) => {
    // The page is opened without signing in, so the random state is all that leads to the setup.
    const setup = setups.get(query.get("state") ?? "") ?? refuse(410, "setup_ended");
    const { title, acceptsCode } = setup.connector;
    const state = setup.state;
    // This page only shows the code. It returns before the lines that read an answer from the
    // query.
    if (acceptsCode) return outsidePage({ title, text: `Your code is ${setup.code}` });
    // Leaves since alone, because progressOf doesn't look at the time of a declined setup.
    if (query.has("declined")) Object.assign(setup, { status: "declined" });
    else if (query.get("code")?.trim().toUpperCase() === setup.code) verify(setup);
    // Reached with a right code, after a decline, or when the page is opened again later. A wrong
    // code leaves the status at waiting, and the form comes once more.
    if (setup.status !== "waiting") return outsidePage({ title, text: "You can close this page." });
    return outsidePage({
      title,
      text: query.has("code") ? "That isn’t the code. Try again." : undefined,
      form: { label: "Code", values: { state } },
      links: [{ label: "Cancel", href: `?${new URLSearchParams({ state, declined: "" })}` }],
    });
  });

  // A function and not a list, because whether a connector is connected depends on the scope and
  // changes over time.
  return (scope: Scope) =>
    CONNECTORS.map(({ id, title, summary }) => ({
      id,
      title,
      summary,
      icon_url: null,
      setup: "code",
      setup_connected: connections.of(scope, id).length > 0,
    }));

  function scopeIn(request: SignedInRequest): Scope {
    return connections.scopeOf(request.account, readFields(request, { thread_id: z.string() }).thread_id);
  }

  function connectorOf({ parameters }: SignedInRequest) {
    return CONNECTORS.find(({ id }) => id === parameters.connector) ?? refuse(404, "connector_not_found");
  }

  // A setup of another person or another connector gives the same 404 as an unknown state, so the
  // answer doesn't tell that it exists.
  function setupOf({ account, parameters }: SignedInRequest): Setup {
    const setup = setups.get(parameters.state ?? "");
    const isTheirs = setup?.scope.owner === account && setup.connector.id === parameters.connector;
    return isTheirs ? setup : refuse(404, "setup_not_found");
  }

  // Starts the time anew, so that verifying lasts a full moment however long the person took.
  function verify(setup: Setup): void {
    Object.assign(setup, { status: "verifying", since: now() });
  }

  function progressOf(setup: Setup) {
    const { state, connector, code, scope, status, since } = setup;
    // For a setup begun at 10,000, a poll at 11,499 still says preparing, and one at 11,500 gives
    // the address and, where the client shows it, the code.
    const isSettled = now() - since >= MOMENT_MS;
    if (status === "waiting" && !isSettled) return { state, status: "preparing", accepts_code: false };
    if (status === "waiting")
      return {
        state,
        status,
        connect_url: outsideAddress(PATH, { state }),
        user_code: connector.acceptsCode ? null : code,
        accepts_code: connector.acceptsCode,
      };
    // Asking again after this runs add once more, which replaces the connection with the same
    // handle and makes no second one.
    if (status === "verifying" && isSettled) {
      const { id, title } = connector;
      const account = { handle: id, label: title, email: "", permissions: [], status: "connected" } as const;
      connections.add(scope, id, account);
      return { state, status: "connected", accepts_code: false };
    }
    // What remains is a setup that is still verifying, or one that was declined.
    return { state, status, accepts_code: false };
  }
}
