import { randomUUID } from "node:crypto";
import * as z from "zod/mini";
import { WEB_DOMAIN } from "@/packages/app-config/service-addresses";
import type { Account, Accounts } from "@/stand-ins/service/accounts";
import { readFields } from "@/stand-ins/service/read-fields";
import { type Routes, refuse, type ServiceRequest } from "@/stand-ins/service/routes";

type AssistantImport = { readonly id: string; readonly prompt: string; status: (typeof STATUSES)[number] };

type Needs = Readonly<{ routes: Routes; accounts: Accounts }>;

const STATUSES = ["open", "submitted", "expired", "revoked"] as const;
const PROMPT =
  "Tell my new assistant what you know about me: how I like to be helped, what I’m working on, and the people and dates that matter to me.";

/** What another assistant knows of a person comes to the service by a prompt that they take there. */
export function addAssistantImports({ routes, accounts }: Needs): void {
  const imports = new Map<string, AssistantImport & { readonly owner: Account }>();

  routes.on("POST api/v1/assistant-imports", (request) => {
    const owner = accounts.signedIn(request);
    readFields(request, { source: z.string().check(z.minLength(1)) });
    const id = randomUUID();
    imports.set(id, { id, prompt: `${PROMPT}\n\nhttps://${WEB_DOMAIN}/import/${id}`, status: "open", owner });
    return viewOf(request, id);
  });
  routes.on("GET api/v1/assistant-imports/:import", (request) => viewOf(request, request.parameters.import));
  routes.on("POST api/v1/assistant-imports/:import/copied", (request) =>
    viewOf(request, request.parameters.import),
  );

  // The one that was opened last.
  routes.on("POST stand-in/assistant-import", (request) => {
    const { status = "submitted" } = readFields(request, { status: z.optional(z.enum(STATUSES)) });
    // With no import yet, `at(-1)` gives undefined and the request ends in a 404.
    const latest = [...imports.values()].at(-1) ?? refuse(404, "import_not_found");
    latest.status = status;
  });

  function viewOf(request: ServiceRequest, id = ""): AssistantImport {
    const found = imports.get(id);
    // An unknown id and another person's import get the same 404, so the answer doesn't tell them
    // apart. For an unknown id the left side is undefined, which equals no account.
    if (found?.owner !== accounts.signedIn(request)) return refuse(404, "import_not_found");
    // Takes the owner out, since the whole account record would otherwise go out with the answer.
    const { owner: _, ...view } = found;
    return view;
  }
}
