/*
 * Makes the root of the route tree, with a typed context, the layout and the error screen.
 */
import { createRootRouteWithContext } from "@tanstack/react-router";
import type { RouteContext } from "@/renderer/account/route-context";
import { RootErrorScreen, RootLayout } from "./root-layout";

export const rootRoute = createRootRouteWithContext<RouteContext>()({
  component: RootLayout,
  errorComponent: RootErrorScreen,
});
