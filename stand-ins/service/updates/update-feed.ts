import { createHash } from "node:crypto";
import { type Routes, refuse, ServiceFile } from "@/stand-ins/service/routes";

export type UpdateFeed = Readonly<{
  /** Takes the place of the version that was published before. */
  publish(version: string, options?: Readonly<{ hasWrongChecksum?: boolean }>): void;
}>;

/** What the client of the feed asks for, by system. */
const BUILDS: Readonly<Record<string, readonly string[]>> = {
  "latest-mac.yml": ["Vesk-mac-arm64.zip", "Vesk-mac-x64.zip"],
  "latest.yml": ["Vesk-win-x64.exe", "Vesk-win-arm64.exe"],
};

/** No client is older, so nobody is offered anything at first. */
const OLDEST = "0.0.1";

/** Plays the place where new versions of the client are published. Its builds say which they are, and no more. */
export function addUpdateFeed(routes: Routes): UpdateFeed {
  let published: Readonly<{ version: string; sha512: string; contents: Buffer<ArrayBuffer> }>;

  const publish: UpdateFeed["publish"] = (version, { hasWrongChecksum = false } = {}) => {
    const contents = Buffer.from(`Vesk ${version}`);
    const checked = hasWrongChecksum ? "something else" : contents;
    const sha512 = createHash("sha512").update(checked).digest("base64");
    published = { version, sha512, contents };
  };
  publish(OLDEST);

  routes.on("GET updates/:file", ({ parameters: { file = "" } }) => {
    const { version, sha512, contents } = published;
    const builds = BUILDS[file];
    if (builds) {
      const files = builds.map((url) => ({ url, sha512, size: contents.length }));
      // Whoever reads YAML reads JSON.
      return new ServiceFile("text/yaml", JSON.stringify({ version, files }));
    }
    if (!Object.values(BUILDS).flat().includes(file)) refuse(404, "not_found");
    return new ServiceFile("application/octet-stream", contents);
  });
  routes.on("POST stand-in/updates", ({ body }) => {
    const { version, ...options } = body as { version: string; hasWrongChecksum?: boolean };
    publish(version, options);
  });

  return { publish };
}
