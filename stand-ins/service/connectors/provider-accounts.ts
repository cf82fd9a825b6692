/*
 * Connects outside accounts in three steps that share one attempt. The client begins with a code
 * challenge and gets the address of the provider's page, the page sends a code for the chosen
 * account back through a callback link, and the client completes with that code and its verifier.
 * The attempt remembers the person, scope and provider from the beginning, so the completion can't
 * move them. Mailboxes also change the addresses by which the person can sign in, both when they
 * are connected and when they are removed.
 */
import { randomUUID } from "node:crypto";
import * as z from "zod/mini";
import type { Account, Accounts } from "@/stand-ins/service/accounts";
import type { ChatRoutes } from "@/stand-ins/service/chat/chat-routes";
import { outsideAddress, outsidePage } from "@/stand-ins/service/outside-page";
import { readFields } from "@/stand-ins/service/read-fields";
import { type Routes, refuse } from "@/stand-ins/service/routes";
import { belongsTo, codeChallengeField } from "@/stand-ins/service/sign-in/proof-key";
import { callbackLink } from "@/stand-ins/service/sign-in/provider-page";
import { type Connections, namedScope, type OutsideAccount, type Scope } from "./connections";

type Needs = Readonly<{
  routes: Routes;
  chatRoutes: ChatRoutes;
  accounts: Accounts;
  connections: Connections;
}>;

/**
 * What a connect remembers between its beginning and its completion. It isn't deleted after
 * success, which is what lets a client complete it again.
 */
type Attempt = Readonly<{
  state: string;
  scope: Scope;
  provider: Provider;
  codeChallenge: string;
  /** A code for each account that the person may choose. */
  choices: ReadonlyMap<string, OutsideAccount>;
}>;

/**
 * Taken from the table below, so a new entry there becomes a provider with routes of its own.
 */
type Provider = keyof typeof PROVIDER_NAMES;

/**
 * The keys are part of the routes and the values end the title of the provider's page, which is
 * why some read "your mailbox" or "your bank".
 */
const PROVIDER_NAMES = {
  gmail: "Gmail",
  mail: "your mailbox",
  calendar: "Google Calendar",
  drive: "Google Drive",
  google_contacts: "Google Contacts",
  tasks: "Google Tasks",
  sheets: "Google Sheets",
  docs: "Google Docs",
  slack: "Slack",
  notion: "Notion",
  granola: "Granola",
  postedly: "Postedly",
  finance: "your bank",
  spotify: "Spotify",
  github: "GitHub",
  telegram: "Telegram",
  whatsapp: "WhatsApp",
};

const GOOGLE_PROVIDERS: readonly Provider[] = [
  "gmail",
  "calendar",
  "drive",
  "google_contacts",
  "tasks",
  "sheets",
  "docs",
];
/**
 * The providers whose addresses also count for signing in.
 */
const MAIL_PROVIDERS: readonly Provider[] = ["gmail", "mail"];
const PATH = "connect";

/** Connects accounts at the providers' pages. The page lets the person also answer as a stranger's link would. */
export function addProviderAccounts({ routes, chatRoutes, accounts, connections }: Needs): void {
  const { signedIn } = chatRoutes;
  const attempts = new Map<string, Attempt>();

  // Object.keys is typed as plain strings, so the cast gives the keys their type back.
  for (const provider of Object.keys(PROVIDER_NAMES) as Provider[]) {
    signedIn(`GET api/v1/${provider}/accounts`, (request) => {
      const scope = connections.scopeOf(request.account, request.query.get("thread_id"));
      return { ...namedScope(request), accounts: connections.of(scope, provider) };
    });

    signedIn(`POST api/v1/${provider}/connect`, (request) => {
      const { thread_id, code_challenge } = readFields(request, {
        thread_id: z.string(),
        code_challenge: codeChallengeField,
        tool_call_id: z.optional(z.string()),
      });
      const state = randomUUID();
      // The choices are fixed here, each under a random code. The code alone thus tells at
      // completion which account the person picked.
      attempts.set(state, {
        state,
        scope: connections.scopeOf(request.account, thread_id),
        provider,
        codeChallenge: code_challenge,
        choices: new Map(accountsAt(provider, request.account).map((account) => [randomUUID(), account])),
      });
      // The state is returned beside the address, so that the client can compare it with the one
      // that the callback brings.
      return { connect_url: outsideAddress(PATH, { state }), state };
    });

    // A client that lost the answer asks again.
    signedIn(`POST api/v1/${provider}/complete`, (request) => {
      const { state, code, code_verifier } = readFields(request, {
        state: z.string(),
        code: z.string(),
        code_verifier: z.string(),
      });
      const attempt = attempts.get(state);
      // An unknown state, another provider and another person give the same answer. With no
      // attempt the first comparison is already true, so the second never reads from undefined.
      if (attempt?.provider !== provider || attempt.scope.owner !== request.account)
        refuse(410, "connect_expired");
      const chosen = attempt.choices.get(code);
      // The code shows which account was chosen, and the verifier shows that the caller is the one
      // who began. Either alone isn't enough.
      if (!chosen || !belongsTo(attempt.codeChallenge, code_verifier)) refuse(400, "invalid_code");
      if (MAIL_PROVIDERS.includes(provider)) nameEmail(request.account, chosen.email, true);
      // Completing again replaces the connection with the same handle, so a repeated request gives
      // the same account and no duplicate.
      return { account: connections.add(attempt.scope, provider, chosen) };
    });
  }

  signedIn("DELETE api/v1/:connector/accounts/:handle", ({ account, parameters }) => {
    const { connector = "", handle = "" } = parameters;
    // Throws if there is no such connection, so the sign-in addresses below change only after a
    // removal. It has to come first.
    connections.remove(account, connector, handle);
    // A mailbox's handle is its address, so it can be passed as the email. The connector is a
    // plain string here, which includes wouldn't take in a list of Provider.
    if (MAIL_PROVIDERS.some((provider) => provider === connector)) nameEmail(account, handle, false);
  });

  routes.on(`GET provider/${PATH}`, (request) => {
    const { state, provider, choices } =
      attempts.get(request.query.get("state") ?? "") ?? refuse(410, "connect_expired");
    // The first account's code, for the last link. That link pairs a real code with a state that
    // the client never got, so a client can be seen to turn it down.
    const [code = ""] = choices.keys();
    return outsidePage({
      title: `Let Vesk use ${PROVIDER_NAMES[provider]}`,
      links: [
        ...[...choices].map(([code, { email, label }]) => ({
          label: `Continue as ${email || label}`,
          href: callbackLink(request, provider, { code, state }),
        })),
        { label: "Cancel", href: callbackLink(request, provider, { error: "access_denied", state }) },
        {
          label: "Answer with another state",
          href: callbackLink(request, provider, { code, state: randomUUID() }),
        },
      ],
    });
  });

  /** A person can sign in with each connected address. */
  function nameEmail(account: Account, email: string, isConnected: boolean): void {
    // A set keeps an address from being listed twice when it is connected again, and makes
    // removing an absent one harmless.
    const emails = new Set(account.connected_emails);
    if (isConnected) emails.add(email);
    else emails.delete(email);
    accounts.update(account, { connected_emails: [...emails] });
  }
}

/** The accounts that a person has at a provider. */
function accountsAt(provider: Provider, owner: Account): readonly OutsideAccount[] {
  const { username, display_name, phone_number, email } = owner;
  // Three mailboxes, the last without a provider, so that a client also meets one whose host it
  // isn't told.
  if (provider === "mail")
    return [
      mailbox(`${username}@icloud.example`, "icloud"),
      mailbox(`${username}@outlook.example`, "outlook"),
      mailbox(`${username}@post.example`),
    ];
  // The person's own address comes first, or one made from their username if they have none. The
  // other two are the same for everybody.
  if (GOOGLE_PROVIDERS.includes(provider))
    return [email ?? `${username}@example.com`, "studio@example.com", "club@example.com"].map((address) =>
      googleAccount(provider, address),
    );
  // These two label the account with the phone number if there is one. Otherwise the label is the
  // display name, or the username without it; for a username "ada" the GitHub handle is
  // "github-ada".
  const isPhoneBased = provider === "telegram" || provider === "whatsapp";
  return [
    {
      handle: `${provider}-${username}`,
      label: (isPhoneBased && phone_number) || (display_name ?? username),
      email: "",
      permissions: ["read"],
      status: "connected",
    },
  ];
}

/**
 * The address is also the handle, which the removal of a mailbox relies on.
 */
function mailbox(email: string, provider?: string): OutsideAccount {
  return { handle: email, label: email, email, permissions: ["mail.read"], status: "connected", provider };
}

/**
 * Gmail gets one permission to search and read and one to send. Any other provider gets a single
 * one made from its name, such as "drive.read".
 */
export function googleAccount(provider: string, email: string): OutsideAccount {
  const permissions = provider === "gmail" ? ["gmail.search_read", "gmail.send"] : [`${provider}.read`];
  return { handle: email, label: email, email, permissions, status: "connected" };
}
