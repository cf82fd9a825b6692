/*
 * Answers the pickers and the reading of documents from fixed lists. Each route first asks
 * connections for the account and goes no further if it is missing or has to be reconnected. The
 * pickers take an account from any of the person's scopes, while reading a resource needs one in
 * the scope of the given thread. The documents are the same for each account of a provider.
 */
import type { ChatRoutes, SignedInRequest } from "@/stand-ins/service/chat/chat-routes";
import { refuse } from "@/stand-ins/service/routes";
import type { Connections } from "./connections";
import { type DocumentRecord, GOOGLE_FILES, NOTION_PAGES } from "./document-world";

const PAGE_LENGTH = 5;

/** What the pickers find in connected accounts, and what can be read there. */
export function addOutsideDocuments({ signedIn }: ChatRoutes, connections: Connections): void {
  // Throws 404 for an account that the person hasn't connected and 409 for one that needs
  // connecting again, so some routes call it for that alone.
  const readable = ({ account, parameters }: SignedInRequest, provider: string) =>
    connections.readable(account, provider, parameters.handle);

  signedIn("GET api/v1/drive/accounts/:handle/files", (request) => {
    const { email } = readable(request, "drive");
    const { query } = request;
    const kind = query.get("kind");
    // The kind "drive" lets all Google files through, and "docs" or "sheets" only its own. Without
    // a kind nothing matches, and the list is empty.
    const found = withTitle(GOOGLE_FILES, query.get("query")).filter(
      (file) => kind === "drive" || file.kind === kind,
    );
    // A missing token is null, which Number turns into 0, the first page. With all twelve files
    // the next tokens are "5" and "10"; from 10 the end is 15, past the last file, so the token is
    // null.
    const start = Number(query.get("page_token"));
    const end = start + PAGE_LENGTH;
    return {
      files: found
        .slice(start, end)
        .map(({ id, title, mime_type, url }) => ({ id, name: title, mime_type, url })),
      next_page_token: end < found.length ? String(end) : null,
      incomplete: false,
      // Its owner has let the client see only some files.
      limited: email === "studio@example.com",
    };
  });

  signedIn("GET api/v1/slack/accounts/:handle/channels", (request) => {
    readable(request, "slack");
    return {
      channels: [
        { id: "C01", name: "general", private: false },
        { id: "C02", name: "catalogue", private: false },
        { id: "C03", name: "salaries", private: true },
      ],
    };
  });

  // All matches come at once, without pages.
  signedIn("GET api/v1/notion/accounts/:handle/pages", (request) => {
    readable(request, "notion");
    const pages = withTitle(NOTION_PAGES, request.query.get("query"));
    return { pages: pages.map(({ id, title, url }) => ({ id, title, url })) };
  });
  signedIn("GET api/v1/notion/accounts/:handle/pages/:page", (request) => {
    readable(request, "notion");
    const { id, title, url, text, partial } = withId(NOTION_PAGES, request.parameters.page);
    return { id, title, url, text, partial };
  });

  signedIn("GET api/v1/connections/:provider/accounts/:handle/resources/:resource", (request) => {
    const { account, parameters, query } = request;
    const { provider = "", handle, resource } = parameters;
    // The thread is required here, because it decides whose connections count: the person's own or
    // those of its workspace.
    const threadId = query.get("thread_id") ?? refuse(422, "invalid_request");
    connections.readable(account, provider, handle, connections.scopeOf(account, threadId));
    // An account of "docs" or "sheets" reads its own kind, and "drive" reads all but Notion pages.
    // For a provider without documents the list is empty, so each id gives 404.
    const documents = [...GOOGLE_FILES, ...NOTION_PAGES].filter(
      ({ kind }) => kind === provider || (provider === "drive" && kind !== "notion"),
    );
    const { kind, title, url, text, partial } = withId(documents, resource);
    return { kind, title, url, text, partial };
  });
}

/**
 * A missing or empty query matches each title, since every string includes the empty one. Case
 * doesn't matter.
 */
function withTitle(documents: readonly DocumentRecord[], query: string | null): readonly DocumentRecord[] {
  return documents.filter(({ title }) => title.toLowerCase().includes(query?.toLowerCase() ?? ""));
}

function withId(documents: readonly DocumentRecord[], id: string | undefined): DocumentRecord {
  return documents.find((document) => document.id === id) ?? refuse(404, "resource_not_found");
}
