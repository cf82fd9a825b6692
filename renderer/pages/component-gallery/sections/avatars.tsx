/*
 * Shows single avatars at each token size and in their edge cases, groups of people in three
 * layouts, and a cluster whose number of circles can be switched. One module-level list of people
 * feeds both the groups and the cluster. The chosen cluster is the section's one piece of state,
 * and each render joins its spots with people by position to make the circles.
 */
import { useState } from "react";
import { Avatar } from "@/renderer/design/foundation/avatars/avatar";
import { CircleCluster } from "@/renderer/design/foundation/avatars/circle-cluster";
import { PeopleGroup } from "@/renderer/design/foundation/avatars/people-group";
import { SegmentedControl } from "@/renderer/design/foundation/buttons/segmented-control";
import { SIZES } from "@/renderer/design/foundation/tokens/tokens";
import { Example, GallerySection, Row, Specimen } from "@/renderer/pages/component-gallery/gallery-section";
import { samplePicture } from "@/renderer/pages/component-gallery/sample-picture";

/**
 * The ids run "0", "3", "6" up to "18" and serve the cluster as React key and as `seed`, so they
 * must stay unique. Just index 1, Bruno, has a picture; the others leave `src` undefined.
 */
const PEOPLE = [
  "Ada Okafor",
  "Bruno Lima",
  "Chiara Neri",
  "Dev Rao",
  "Elif Kaya",
  "Femi Cole",
  "Greta Holm",
].map((name, index) => ({ id: String(index * 3), name, src: index === 1 ? samplePicture() : undefined }));
/**
 * The last size takes in the whole of PEOPLE. A larger number would add nobody, because `slice`
 * stops at the end of the list.
 */
const GROUP_SIZES = [1, 2, 3, 4, 7];
/**
 * Spots are measured for the cluster of size 64 below: the single circle has side 64 at 0, 0 and
 * fills it.
 */
const CLUSTERS = {
  One: [{ side: 64, x: 0, y: 0 }],
  Two: [
    { side: 30, x: 7, y: 7 },
    { side: 24, x: 32, y: 32 },
  ],
  Many: [
    { side: 28, x: 8, y: 8 },
    { side: 22, x: 38, y: 21 },
    { side: 20, x: 19, y: 38, count: 4 },
  ],
};

export default function AvatarsSection() {
  const [cluster, setCluster] = useState<keyof typeof CLUSTERS>("Two");
  // Spot n shows person n, so Two draws Ada at 30 and Bruno at 24. The fallbacks apply just when a
  // layout has more spots than there are people.
  const circles = CLUSTERS[cluster].map((spot, index) => {
    const { id = "", name = "", src } = PEOPLE[index] ?? {};
    // The avatar takes its size from the spot, so the two agree. The spread also carries `count`
    // along for the last spot of Many.
    return { key: id, ...spot, content: <Avatar src={src} name={name} seed={id} size={spot.side} /> };
  });

  return (
    <GallerySection title="Avatars" intro="A picture, or initials on the person’s own colour.">
      <Example title="Avatar" style={{ alignItems: "end", columnGap: 24 }}>
        {Object.entries(SIZES).map(([name, size]) => (
          <Specimen key={name} label={name}>
            <Avatar name="Ada Okafor" size={size} />
          </Specimen>
        ))}
        <Specimen label="picture">
          <Avatar name="Bruno Lima" src={samplePicture()} size={48} edge="subtle" />
        </Specimen>
        <Specimen label="broken picture">
          <Avatar name="Chiara Neri" src="data:image/png," size={48} />
        </Specimen>
        <Specimen label="one word">
          <Avatar name="ليلى" size={48} />
        </Specimen>
      </Example>
      <Example title="People group" note="With a leading face, with equal faces, and in a row.">
        {(["lead", undefined, "row"] as const).map((layout) => (
          <Row key={layout ?? "equal"}>
            {GROUP_SIZES.map((count) => (
              <PeopleGroup
                key={count}
                people={PEOPLE.slice(0, count)}
                size={layout === "row" ? 28 : 48}
                layout={layout}
                avatarEdge="subtle"
              />
            ))}
            <PeopleGroup
              people={PEOPLE}
              size={layout === "row" ? 28 : 48}
              layout={layout}
              tint="#ff8c08"
              orb={drawOrb}
            />
          </Row>
        ))}
      </Example>
      <Example title="Circle cluster">
        <CircleCluster circles={circles} size={64} hasDisc={circles.length > 1} />
        <SegmentedControl
          label="People in the cluster"
          options={(["One", "Two", "Many"] as const).map((value) => ({ value, label: value }))}
          value={cluster}
          onValueChange={setCluster}
        />
      </Example>
    </GallerySection>
  );
}

function drawOrb(size: number) {
  return <Avatar name="" src={samplePicture("#f7b48b", "#da6e59")} size={size} />;
}
