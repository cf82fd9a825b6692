/*
 * Joins the tool servers of this computer to the page of the one that is open. Only the id is kept
 * as state, and the server is found anew in the live list on each render, so its page follows
 * changes.
 */
import { type ReactNode, useState } from "react";
import type { DeviceSources, DeviceSourcesSnapshot } from "@/renderer/device/device-sources";
import type { LocalMcpServerView } from "@/renderer/device/mcp-bridge";
import { useOptionalStore } from "@/renderer/platform/state/use-store";
import { LocalMcpServerPage } from "./local-mcp-server-page";

type LocalMcpView = Readonly<{
  /** Of this computer's other sources. */
  states: DeviceSourcesSnapshot | undefined;
  servers: readonly LocalMcpServerView[];
  /** The open server's page. */
  page: ReactNode;
  openServer(id: string | undefined): void;
}>;

/**
 * One shared array, so that the list keeps its identity between renders without a bridge.
 */
const NONE: readonly never[] = [];

export function useLocalMcpView(desktopSources: DeviceSources | undefined): LocalMcpView {
  const mac = desktopSources?.mcp;
  const states = useOptionalStore(desktopSources);
  const servers = useOptionalStore(mac) ?? NONE;
  const [openId, openServer] = useState<string>();
  // A server that leaves the list takes its page with it.
  const server = servers.find(({ id }) => id === openId);
  return {
    states,
    servers,
    openServer,
    page: mac && server && (
      <LocalMcpServerPage
        key={server.id}
        servers={mac}
        server={server}
        onBack={() => openServer(undefined)}
      />
    ),
  };
}
