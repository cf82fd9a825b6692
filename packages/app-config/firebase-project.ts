import type { BuildConfiguration } from "./build-variables";
import { API_DOMAIN, WEB_DOMAIN } from "./service-addresses";

export type FirebaseProjects = BuildConfiguration["firebase"];
export type FirebaseProject = FirebaseProjects["production"];

/**
 * The identity project that a backend signs people in with: a token that it mints is good only in the project
 * that signed it.
 */
export function firebaseProjectFor(projects: FirebaseProjects, apiBaseUrl: string | URL): FirebaseProject {
  const { hostname } = new URL(apiBaseUrl);
  const isProduction =
    hostname === API_DOMAIN || hostname === WEB_DOMAIN || hostname.endsWith(`.${WEB_DOMAIN}`);
  return isProduction ? projects.production : projects.development;
}
