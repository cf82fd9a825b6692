/*
 * Renders the pages beside a chat in a browser and checks them by what a person sees and presses.
 * Each test gives openBeside a page to show and a function that answers for the service, and may
 * get back the spies and the log of requests. Where an answer has to change midway, that function
 * reads a variable which the test sets between two presses. The function sees addresses decoded
 * and without their api/v1/ prefix, while the log keeps the prefix.
 */
import "@/renderer/design/foundation/tokens/tokens.css";
import { QueryClientProvider } from "@tanstack/react-query";
import type { ReactNode } from "react";
import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { NavStack } from "@/renderer/design/composites/dialogs/nav-stack";
import { useNavStackModel } from "@/renderer/design/composites/dialogs/use-nav-stack-model";
import { accessibilityFaults, renderScreen } from "@/renderer/design/composites/testing/render-screen";
import { playApi } from "@/renderer/platform/api/testing/play-api";
import { NEVER_ABORTED } from "@/renderer/platform/async/abort";
import { createQueryClient } from "@/renderer/platform/query/query-client";
import { type ConnectedPage, ConnectedPages } from "./connected-pages";

const DOC = "https://docs.google.com/document/d/plan/edit";
const NOTION_ID = "2f1c0a7e-5b7d-4c1e-9a34-6d2f8b1e0c01";

/**
 * Called without handles it answers that no account is connected, which is not the same as a
 * failing request.
 */
const accounts = (...handles: string[]) => ({
  accounts: handles.map((handle) => ({ handle, label: handle, email: "", permissions: [] })),
});
/**
 * The members are spread last, so they override the defaults, as partial or kind do below.
 */
const documentOf = (text: string, members = {}) => ({
  kind: "docs",
  title: "Plan",
  url: DOC,
  text,
  partial: false,
  ...members,
});
const fileOf = (id: string) => ({ id, name: `File ${id}`, mime_type: "text/plain", url: DOC });
/**
 * Each character of ids becomes one file: "ab" with "2" is a page of the files a and b that names
 * page 2 as its successor. Without a token the page is the last.
 */
const filesOf = (ids: string, next_page_token?: string) => ({
  files: [...ids].map(fileOf),
  next_page_token,
  incomplete: false,
  limited: false,
});

/** The service's answer to a path, with its query. It knows nothing of a path without one. */
type Service = (address: string) => unknown;

/**
 * Makes a new query client for each call, so no test finds answers that another one has cached.
 */
async function openBeside(shown: ConnectedPage, service: Service) {
  const queryClient = createQueryClient();
  // Any falsy answer turns into 404. A service can therefore leave an address out, or end in an &&
  // chain that yields false, to make that request fail.
  const { api, asked } = playApi(
    ({ path }) => service(decodeURIComponent(path).replace("api/v1/", "")) || 404,
  );
  const session = { api, queryClient, signal: NEVER_ABORTED, callbackTargets: [] };
  const onPickFile = vi.fn();
  const onClose = vi.fn();
  await renderScreen(
    <QueryClientProvider client={queryClient}>
      <Stack>
        <ConnectedPages
          {...{ session, onPickFile, onClose }}
          threadId="chat"
          inventoryThreadId={undefined}
          page={shown}
        />
      </Stack>
    </QueryClientProvider>,
  );
  return { asked, onPickFile, onClose };
}

function Stack({ children }: Readonly<{ children: ReactNode }>) {
  return (
    <div style={{ background: "var(--color-canvas)" }}>
      <NavStack stack={useNavStackModel()} landmark>
        {children}
      </NavStack>
    </div>
  );
}

const button = (name: string) => page.getByRole("button", { name, exact: true });
const search = page.getByRole("searchbox");
/**
 * Names no account, so the panel has to find one among those connected. The url gives it a link to
 * offer even when nothing can be read.
 */
const followed = { kind: "document", request: { provider: "docs", resourceId: "plan", url: DOC } } as const;

// Each row holds the end of the test's name, the answers by address, and the texts that must
// become visible. In the first row docs/accounts is left out and so fails, yet the document is
// found through Drive.
test.each<[string, Record<string, unknown>, string[]]>([
  [
    "that only Drive has, on a service without Docs",
    {
      "drive/accounts": accounts("ada"),
      "connections/drive/accounts/ada/resources/plan": documentOf("**Ferns**"),
    },
    ["Ferns"],
  ],
  [
    "that goes on",
    {
      "docs/accounts": accounts("ada"),
      "connections/docs/accounts/ada/resources/plan": documentOf("Ferns", { partial: true }),
    },
    ["only the beginning", "Ferns"],
  ],
  [
    "without words",
    { "docs/accounts": accounts("ada"), "connections/docs/accounts/ada/resources/plan": documentOf(" \n ") },
    ["no text"],
  ],
  [
    "of an account that isn't connected",
    { "docs/accounts": accounts(), "drive/accounts": accounts() },
    ["connect", "Open in Google Docs"],
  ],
])("a followed link to a document %s", async (_, answers, texts) => {
  // The thread's parameter is cut off before the lookup, so the table can name the plain
  // addresses.
  await openBeside(followed, (address) => answers[address.replace("?thread_id=chat", "")]);
  for (const text of texts) await expect.element(page.getByText(text).first()).toBeVisible();
  expect(await accessibilityFaults()).toEqual([]);
  await button("More actions").click();
  await expect.element(page.getByRole("menuitem", { name: "Open in Google Docs" })).toBeVisible();
});

test("a document that fails is read again, without asking for the accounts anew", async () => {
  // Unset at first, so reading the document gives 404 until the test assigns it before pressing
  // "Try again".
  let document: unknown;
  const { asked } = await openBeside(followed, (address) =>
    address === "docs/accounts" ? accounts("ada") : document,
  );
  await expect.element(page.getByRole("alert")).toHaveTextContent("couldn’t be opened");
  await expect.element(button("Open in Google Docs")).toBeVisible();
  document = documentOf("Ferns");
  await button("Try again").click();
  await expect.element(page.getByText("Ferns")).toBeVisible();
  // One request for accounts in the whole test shows that the retry repeated the reading alone.
  expect(asked().filter((address) => address === "GET api/v1/docs/accounts")).toHaveLength(1);
});

test("files come page by page, and a page that fails takes none away", async () => {
  let next: unknown;
  const { onPickFile } = await openBeside({ kind: "google", files: "docs" }, (address) => {
    // Only files of ada are answered below, so the list appears because the first account is the
    // one shown at the start.
    if (address === "drive/accounts") return accounts("ada", "ben");
    // Has to come before the checks on kind and query, because the address of the second page
    // matches those too. Likewise "query=fern" is tested before the bare "query=", which is a part
    // of it.
    if (address.includes("page_token=2")) return next;
    if (address.includes("accounts/ada/files?kind=docs&query=fern")) return filesOf("c");
    return address.includes("accounts/ada/files?kind=docs&query=") && filesOf("ab", "2");
  });
  await button("Show more").click();
  await expect.element(page.getByRole("alert")).toHaveTextContent("couldn’t be loaded");
  await expect.element(button("File a")).toBeVisible();
  // One of them was changed meanwhile.
  next = filesOf("bd");
  await button("Show more").click();
  await expect.element(button("File d")).toBeVisible();
  // Two rows belong to the form, for account and type. The other three are a, b and d: the pages
  // "ab" and "bd" both bring b, which is listed once.
  expect(page.getByRole("listitem").elements().length).toBe(2 + 3);
  await expect.element(button("Show more")).not.toBeInTheDocument();

  // The spaces must be trimmed, since the service knows the query as "fern".
  await search.fill(" fern ");
  await userEvent.keyboard("{Enter}");
  await button("File c").click();
  // The provider is drive although the picker was opened for docs, because the file is read
  // through the Drive account that listed it.
  expect(onPickFile).toHaveBeenCalledWith(DOC, { provider: "drive", account: "ada", resourceId: "c" });
});

test("Notion is searched for words, and a pasted link opens its page", async () => {
  const { onClose } = await openBeside({ kind: "notion" }, (address) => {
    if (address === "notion/accounts") return accounts("ada");
    if (address === "notion/accounts/ada/pages?query=ferns") return { pages: [] };
    return (
      address.includes(`notion/accounts/ada/resources/${NOTION_ID}`) &&
      documentOf("Ferns", { kind: "notion" })
    );
  });
  // Spaces alone count as no words, so there is nothing to submit.
  await search.fill("  ");
  await expect.element(button("Search")).toBeDisabled();
  await search.fill("ferns");
  await userEvent.keyboard("{Enter}");
  await expect.element(page.getByText("No pages found")).toBeVisible();

  // The link carries the id without dashes, while the service above answers to the dashed one, so
  // the dashes have to be put back on the way.
  await search.fill(`https://www.notion.so/Plan-${NOTION_ID.replaceAll("-", "")}`);
  await userEvent.keyboard("{Enter}");
  await expect.element(page.getByText("Ferns")).toBeVisible();
  await userEvent.keyboard("{Escape}");
  // Escape on the opened page closes the whole thing instead of going back to the search.
  expect(onClose).toHaveBeenCalledOnce();
});
