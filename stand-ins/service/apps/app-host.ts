/*
 * Serves what an app's page loads and asks for, nearly all of it under one path prefix. Frames,
 * scripts and pictures are open, while data, e-mails and reports first pass through
 * `credentials.holderOf`, which yields the app and the person behind the token. An e-mail becomes
 * a draft whose token goes back to the page. Reports collect in a map that the caller receives.
 */
import * as z from "zod/mini";
import type { ChatState } from "@/stand-ins/service/chat/chat-state";
import { iso } from "@/stand-ins/service/chat/records";
import { outsidePage } from "@/stand-ins/service/outside-page";
import { readFields } from "@/stand-ins/service/read-fields";
import { type Routes, refuse, ServiceFile, ServiceRedirect } from "@/stand-ins/service/routes";
import type { AppCredentials } from "./app-credentials";
import type { AppEmails } from "./app-emails";
import { appPage, appPicture, appScript, type PageName } from "./app-pages";
import type { AppRecords } from "./app-records";

export const APP_HOST_PATH = "app-host/";

type Needs = Readonly<{ apps: AppRecords; credentials: AppCredentials; emails: AppEmails }>;
/** What an app found when it tried to get out. */
export type WayOut = Readonly<{ way: string; outcome: string }>;

/** The pages of apps, on an origin of their own, and what these ask for. Returns what apps have reported, by their ids. */
export function addAppHost(routes: Routes, state: ChatState, { apps, credentials, emails }: Needs) {
  const reports = new Map<string, readonly WayOut[]>();
  // Replaces the one space between method and path, so "GET frames/:app" becomes "GET
  // app-host/frames/:app".
  const onHost = (route: string, handler: Parameters<Routes["on"]>[1]) =>
    routes.on(route.replace(" ", ` ${APP_HOST_PATH}`), handler);
  // An app that exists but has `version` null gets the same 404 as an unknown id, so neither a
  // frame nor a picture is served before the first build.
  const builtApp = (id: string | undefined) => {
    const app = apps.find(id);
    return app?.version ? app : refuse(404, "app_not_found");
  };

  // Registered without the prefix, since an app's view gives its pictures as `app-pictures/…`
  // without `host`. The version is in the address but isn't read here.
  routes.on("GET app-pictures/:app/:version/:shape", ({ parameters }) =>
    appPicture(builtApp(parameters.app).page, parameters.shape),
  );

  // These need no credential: they hold nothing of anybody's.
  onHost("GET frames/:app", ({ parameters }) => appPage(builtApp(parameters.app)));
  // The edition isn't compared with the current one: it only makes the address differ when the
  // scripts do.
  onHost("GET files/:edition/:file", ({ parameters }) => appScript(parameters.file));
  onHost("GET redirect", ({ query }) => new ServiceRedirect(query.get("to") ?? ""));
  onHost("GET outside/:way", () => outsidePage({ title: "Outside" }));
  onHost("POST outside/:way", () => outsidePage({ title: "Outside" }));
  onHost(
    "GET download",
    () => new ServiceFile("text/plain", "Taken along", { "content-disposition": "attachment" }),
  );

  onHost("GET apps/:app/data", (request) => {
    const { app } = credentials.holderOf(request);
    // Pages without an entry in `DATA` get just the title and the time, because spreading
    // undefined adds nothing.
    return { title: app.title, time: iso(state.clock.now()), ...DATA[app.page] };
  });
  onHost("POST apps/:app/emails", (request) => {
    // The credential comes before the body, so a page whose token has expired gets 401 and can ask
    // again once it has a new one.
    const holder = credentials.holderOf(request);
    const text = z.string();
    const email = readFields(request, { to: z.array(text), subject: text, body: text });
    return { confirmation_token: emails.draft(holder, email) };
  });
  onHost("POST apps/:app/report", (request) => {
    const { app } = credentials.holderOf(request);
    const way = z.object({ way: z.string(), outcome: z.string() });
    // Each report replaces the app's previous one. The key is the app alone, so reports made for
    // different people share one place.
    reports.set(app.id, readFields(request, { ways: z.array(way) }).ways);
    return {};
  });
  // The live map, not a copy: whoever holds it sees later reports too.
  return reports;
}

const DATA: Readonly<Partial<Record<PageName, object>>> = {
  checklist: {
    items: [
      "Passport",
      "Phone charger",
      "Rain jacket",
      "Walking shoes",
      "A book for the train",
      "Sunglasses",
    ],
  },
  clock: {
    cities: [
      { name: "Lisbon", zone: "Europe/Lisbon" },
      { name: "New York", zone: "America/New_York" },
      { name: "Tokyo", zone: "Asia/Tokyo" },
    ],
  },
  postcard: {
    to: "maya@example.com",
    subject: "Thank you for the weekend",
    body: "Dear Maya,\n\nthe terrace, the ferry, the sardines: I’d do it all again tomorrow.\n\nThank you!\nRobin",
  },
};
