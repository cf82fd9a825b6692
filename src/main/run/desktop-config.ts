import * as z from "zod/mini";
import { type BuildConfiguration, readBuildConfiguration } from "@/packages/app-config/build-variables";

/** What the host knows of its build. */
export type DesktopConfig = Readonly<{
  environment: BuildConfiguration["environment"];
  apiBaseUrl: string;
  firebase: BuildConfiguration["firebase"];
  /** Lets a build read an update feed that isn't public. */
  updateToken: string | undefined;
}>;

const updateTokenSchema = z.optional(z.string().check(z.minLength(1)));

/** Fails for a build with a wrong setting, which must not start. */
export function readDesktopConfig(): DesktopConfig {
  const { environment, apiBaseUrl, firebase } = readBuildConfiguration();
  const updateToken = updateTokenSchema.parse(import.meta.env.VESK_UPDATE_TOKEN);
  return { environment, apiBaseUrl: apiBaseUrl.href, firebase, updateToken };
}
