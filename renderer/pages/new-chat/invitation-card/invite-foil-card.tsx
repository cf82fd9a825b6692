import { useMemo, useState } from "react";
import { plusSquarePainter, ticketPainter } from "@/renderer/foil/foil-cards";
import { randomFoilVariant } from "@/renderer/foil/foil-variant";
import { GlassHero, GlassHeroPlaceholder } from "@/renderer/glass/hero/glass-hero";
import { GLASS_HERO_FRAME } from "@/renderer/glass/hero/glass-scene";
import { inviteGlassScene } from "@/renderer/glass/hero/scenes/card-scenes";
import type { Person } from "@/renderer/platform/people/person";
import { usePersonPicture } from "./use-person-picture";

/** The picture over an invitation: a person's own in front of a foil card, or a foil ticket for no one in particular. */
export function InviteFoilCard({ person }: Readonly<{ person?: Person }>) {
  return person ? <PersonFoilCard person={person} /> : <TicketFoilCard />;
}

function PersonFoilCard({ person }: Readonly<{ person: Person }>) {
  const [card] = useState(() => plusSquarePainter(randomFoilVariant()));
  const picture = usePersonPicture(person);
  const scene = useMemo(() => picture && inviteGlassScene(card, picture), [card, picture]);
  return scene ? <GlassHero scene={scene} /> : <GlassHeroPlaceholder frame={GLASS_HERO_FRAME} />;
}

function TicketFoilCard() {
  const [scene] = useState(() => inviteGlassScene(ticketPainter(randomFoilVariant())));
  return <GlassHero scene={scene} />;
}
