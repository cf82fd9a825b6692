/** A small app that the assistant has built in a thread. */
export type AppRecord = Readonly<{
  id: string;
  /** Where it belongs now. */
  threadId: string;
  title: string;
  description: string;
  /** "draft", "building", "source_ready", "source_unavailable" or "failed"; anything else means ready. */
  status: string;
  /** What a frame needs to show it live. */
  renderManifest?: Readonly<{ frameUrl?: string; clientBundleVersion?: string }>;
  screenshots?: AppScreenshots;
  /** The assistant's change that runs or ran last. */
  operation?: Readonly<{ status: string; errorMessage?: string }>;
  createdAt: Date;
  /** Of two records of the same app the later one counts. */
  updatedAt: Date;
}>;

export type AppScreenshots = Readonly<{
  /** The version that they were taken of. */
  clientBundleVersion: string;
  squareUrl: string;
  fullUrl: string;
}>;

/** With this short-lived credential an app's page asks the service for the person's data. */
export type AppPrincipal = Readonly<{ appId: string; token: string; expiresAt: Date }>;

/** The apps of one thread. It stays the same object until something in it changes. */
export type ThreadAppsSnapshot = Readonly<{
  apps: readonly AppRecord[];
  /** Deleted, or gone from this thread. */
  departedIds: ReadonlySet<string>;
  movingIds: ReadonlySet<string>;
  /** The service has been asked since the start, whatever came of it. */
  isRead?: boolean;
}>;

/** An app that the assistant is making at this moment. */
export type AppCreation = Readonly<{ callId: string; title: string }>;

/** One tile of a thread's apps. */
export type AppTile =
  | Readonly<{ kind: "app"; id: string; app: AppRecord }>
  /** The thread lists it, and its record is still to come. */
  | Readonly<{ kind: "placeholder"; id: string }>
  | Readonly<{ kind: "creating"; id: string; title: string }>;
