import { readFile, realpath } from "node:fs/promises";
import { extname, isAbsolute, join, relative } from "node:path";
import { isClientRoute } from "@/packages/app-config/client-routes";
import { APP_PAGES_URL } from "@/packages/app-config/service-addresses";
import { isTrustedUrl } from "./trusted-addresses";

/** Only these kinds of files are served. */
const CONTENT_TYPES: Readonly<Record<string, string>> = {
  ".html": "text/html; charset=utf-8",
  ".js": "text/javascript; charset=utf-8",
  ".css": "text/css; charset=utf-8",
  ".svg": "image/svg+xml",
  ".png": "image/png",
  ".webp": "image/webp",
  ".woff2": "font/woff2",
  ".glb": "model/gltf-binary",
  ".wasm": "application/wasm",
  ".tflite": "application/octet-stream",
};

/**
 * Answers one request on the app's own scheme from the built pages in `root`. Every route of the client gets
 * the index page, whose policy also admits `extraSources`.
 */
export async function serveAsset(
  request: Request,
  root: string,
  extraSources: readonly string[],
): Promise<Response> {
  if (!isTrustedUrl(request.url, APP_PAGES_URL)) return refuse(403);
  if (request.method !== "GET" && request.method !== "HEAD") return refuse(405);
  const path = decodePath(new URL(request.url).pathname);
  if (path === undefined) return refuse(400);
  const isRoute = isClientRoute(path);
  if (!isRoute && !path.startsWith("/assets/")) return refuse(404);

  const file = join(root, isRoute ? "index.html" : path);
  const realFile = await realpath(file).catch(() => undefined);
  if (realFile === undefined) return refuse(404);
  if (!liesInside(realFile, await realpath(root))) return refuse(403);
  const contentType = CONTENT_TYPES[extname(file)];
  if (!contentType) return refuse(404);
  return fileResponse(request, { file: realFile, contentType, isRoute, extraSources });
}

/** The path as the file system reads it, unless it could name something else there. */
function decodePath(pathname: string): string | undefined {
  let path: string;
  try {
    path = decodeURIComponent(pathname);
  } catch {
    return undefined;
  }
  const isAmbiguous = path.includes("\\") || path.includes("\0") || path.split("/").includes("..");
  return isAmbiguous ? undefined : path;
}

function liesInside(file: string, folder: string): boolean {
  const path = relative(folder, file);
  return path !== "" && !path.startsWith("..") && !isAbsolute(path);
}

function refuse(status: number): Response {
  return new Response(null, { status });
}

type PageFile = Readonly<{
  file: string;
  contentType: string;
  isRoute: boolean;
  extraSources: readonly string[];
}>;

async function fileResponse(
  request: Request,
  { file, contentType, isRoute, extraSources }: PageFile,
): Promise<Response> {
  const contents = await readFile(file).catch(() => undefined);
  if (!contents) return refuse(404);
  const body =
    isRoute && extraSources.length > 0 ? withSources(contents.toString("utf8"), extraSources) : contents;
  return new Response(request.method === "HEAD" ? null : body, {
    headers: {
      "Content-Type": contentType,
      "X-Content-Type-Options": "nosniff",
      // An asset's name changes with its contents. The index page names the assets of the installed version.
      "Cache-Control": isRoute ? "no-cache" : "public, max-age=31536000, immutable",
    },
  });
}

const POLICY_TAGS = /<meta\b[^>]*\bhttp-equiv\s*=\s*(["'])content-security-policy\1[^>]*>/gi;

/** Lets a page load from more sources: data and media from all of them, as frames only their article reader. */
export function withSources(html: string, sources: readonly string[]): string {
  // These characters end a directive or a policy, yet a host name may hold them.
  const admitted = sources.map((source) => source.replace(/[;,]/g, encodeURIComponent));
  const ofData = admitted.join(" ");
  const ofFrames = admitted.map((source) => `${source}/document.html`).join(" ");
  return html.replace(POLICY_TAGS, (tag) =>
    tag.replace(
      /\b(?:connect|img|media|frame)-src\b/g,
      (directive) => `${directive} ${directive === "frame-src" ? ofFrames : ofData}`,
    ),
  );
}
