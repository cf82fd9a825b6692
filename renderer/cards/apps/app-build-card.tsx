/*
 * Draws the work done on apps in a conversation, as one card or as a strip of them. Each card
 * looks up the app's present record through the host and has the model turn it and the invocation
 * into progress or a finished build. Progress is drawn without a press; a finished build becomes
 * an article preview or a plain card with the app's screenshot, and either opens the app if there
 * is one to open.
 */
import type { ReactNode } from "react";
import type { AppRecord } from "@/renderer/apps/records/app-record";
import { currentScreenshots } from "@/renderer/apps/records/app-state";
import { CardStrip } from "@/renderer/cards/kit/card-strip";
import { ToolCardFrame } from "@/renderer/cards/kit/tool-card-frame";
import { ToolCardText, ToolCardTitle } from "@/renderer/cards/kit/tool-card-text";
import { GlareCard } from "@/renderer/design/composites/glare/glare-card";
import { ShimmerText } from "@/renderer/design/composites/status/shimmer-text";
import { OrbPicture } from "@/renderer/design/foundation/brand/orb-picture";
import { PreviewCard } from "@/renderer/design/foundation/content/preview-card";
import { AlertIcon, PictureIcon } from "@/renderer/design/foundation/icons/icons";
import { useMediaObjectUrl } from "@/renderer/transcript/media/use-media-object-url";
import type { ToolCardContext, ToolCardProps } from "@/renderer/transcript/tools/tool-card";
import styles from "./app-build-card.module.css";
import { type AppBuildProgress, appBuildCardModel, type FinishedAppBuild } from "./app-build-card-model";
import type { AppBuildHost } from "./app-build-cards";
import { type AppArticle, readAppBuild } from "./app-build-result";

type Props = ToolCardProps & Readonly<{ host: AppBuildHost }>;

/**
 * With fewer than two states the single one is used, so a missing or empty list still gives a
 * card. Each state gets a component of its own because its hooks must run in a fixed order,
 * however many states there are.
 */
export function AppBuildGroupCard({ state, states = [], ...rest }: Props) {
  if (states.length < 2) return <SingleAppBuildCard state={state} {...rest} />;
  return (
    <CardStrip>
      {states.map((each) => (
        <SingleAppBuildCard key={each.invocation.use.id} state={each} {...rest} />
      ))}
    </CardStrip>
  );
}

/**
 * Progress is decided before the article, so an article whose app is still being made or has
 * failed shows that state and not its preview. The app is undefined once its record is gone, and
 * the model copes with that.
 */
function SingleAppBuildCard({ state: { invocation }, context, host }: Props) {
  const { appId, article } = readAppBuild(invocation);
  const app = host.useApps(context.threadId).find(({ id }) => id === appId);
  const isArriving = host.useIsArriving(context.threadId, appId);
  const card = appBuildCardModel(invocation, app, isArriving);
  const { openApp } = context;
  if (card.kind === "progress") return <AppBuildProgressCard card={card} />;
  if (article) return <AppArticleCard article={article} appId={card.appId} openApp={openApp} />;
  return <BuiltAppCard card={card} app={app} openApp={openApp} />;
}

type OpenApp = Pick<ToolCardContext, "openApp">;

function AppArticleCard({
  article,
  appId,
  openApp,
}: OpenApp & Readonly<{ article: AppArticle; appId?: string }>) {
  const { title, subtitle, tag, image } = article;
  // Until there is a URL, the preview is drawn without a picture.
  const { objectUrl, fail } = useMediaObjectUrl(image?.src);
  return (
    <PreviewCard
      title={title}
      subtitle={subtitle}
      tags={tag ? [tag] : []}
      image={objectUrl ? { src: objectUrl, alt: image?.alt ?? "", onError: fail } : undefined}
      onClick={pressFor(appId, openApp)}
      className={styles.article}
    />
  );
}

function BuiltAppCard({
  card,
  app,
  openApp,
}: OpenApp & Readonly<{ card: FinishedAppBuild; app?: AppRecord }>) {
  // The hook runs even without an app, with undefined for the address, since hooks can't be
  // skipped. The picture comes from the current record and not from the result of this piece of
  // work.
  const { objectUrl, fail } = useMediaObjectUrl(app && currentScreenshots(app)?.squareUrl);
  return (
    <ToolCardFrame className={styles.card} onClick={pressFor(card.appId, openApp)}>
      <span className={styles.picture}>
        {objectUrl ? (
          <img src={objectUrl} alt="" draggable={false} onError={fail} />
        ) : (
          <PictureIcon size={20} />
        )}
      </span>
      <BuildWords title={card.title}>{card.line && <ToolCardText>{card.line}</ToolCardText>}</BuildWords>
    </ToolCardFrame>
  );
}

function AppBuildProgressCard({ card: { title, line, status } }: Readonly<{ card: AppBuildProgress }>) {
  if (status === "running") {
    return (
      <span className={styles.running}>
        <GlareCard size={56} />
        <BuildWords title={title}>
          <ShimmerText className={styles.line}>{line}</ShimmerText>
        </BuildWords>
      </span>
    );
  }
  // Running has returned above, so what isn't failed here was stopped. In the attribute below,
  // undefined leaves it out, whereas React would write false as the text "false", which a selector
  // for the bare attribute still matches.
  const isFailed = status === "failed";
  return (
    <ToolCardFrame className={styles.card}>
      <span className={styles.badge} data-failed={isFailed || undefined}>
        {isFailed ? <AlertIcon size={18} /> : <OrbPicture size={28} hasShadow={false} />}
      </span>
      <BuildWords title={title}>
        <ToolCardText tone={isFailed ? "failure" : undefined}>{line}</ToolCardText>
      </BuildWords>
    </ToolCardFrame>
  );
}

function BuildWords({ title, children }: Readonly<{ title: string; children: ReactNode }>) {
  return (
    <span className={styles.words}>
      <ToolCardTitle lines={1}>{title}</ToolCardTitle>
      {children}
    </span>
  );
}

/**
 * Gives no handler when the app can't be opened or the context offers no way to open one. The
 * arrow passes on the id alone and keeps the click event from openApp.
 */
function pressFor(appId: string | undefined, openApp: ToolCardContext["openApp"]) {
  return appId && openApp ? () => openApp(appId) : undefined;
}
