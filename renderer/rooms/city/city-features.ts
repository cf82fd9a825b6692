import type { CityFeature } from "./city-feature";
import { alcatraz } from "./landmarks/alcatraz";
import { ballpark } from "./landmarks/ballpark";
import { bayBridge } from "./landmarks/bay-bridge";
import { civicLandmarks } from "./landmarks/civic-landmarks";
import { crookedStreet } from "./landmarks/crooked-street";
import { crownTower } from "./landmarks/crown-tower";
import { goldenGateBridge } from "./landmarks/golden-gate-bridge";
import { greatPark } from "./landmarks/great-park";
import { hillTower } from "./landmarks/hill-tower";
import { mastAndLookout } from "./landmarks/mast-and-lookout";
import { oceanBeach } from "./landmarks/ocean-beach";
import { palaceLagoon } from "./landmarks/palace-lagoon";
import { pyramidTower } from "./landmarks/pyramid-tower";
import { shoresAndIslands } from "./landmarks/shores-and-islands";
import { victorianRow } from "./landmarks/victorian-row";
import { waterfront } from "./landmarks/waterfront";
import { birds } from "./life/birds";
import { fogBanks } from "./life/fog-banks";
import { hiddenScenes } from "./life/hidden-scenes";
import { sky } from "./life/sky";
import { walkers } from "./life/walkers";
import { bannerPlane } from "./shows/banner-plane";
import { bayMonster } from "./shows/bay-monster";
import { earthquake } from "./shows/earthquake";
import { fireworksBarge } from "./shows/fireworks-barge";
import { hillChase } from "./shows/hill-chase";
import { nightSaucer } from "./shows/night-saucer";
import { cableCars } from "./traffic/cable-cars";
import { parkedCars } from "./traffic/parked-cars";
import { streetcars } from "./traffic/streetcars";
import { bayBoats } from "./water/bay-boats";
import { whales } from "./water/whales";

/** In the order in which they are built, which decides who paints over whom and who gets the stage first. */
export const CITY_FEATURES: readonly CityFeature[] = [
  pyramidTower,
  goldenGateBridge,
  bayBridge,
  alcatraz,
  shoresAndIslands,
  crownTower,
  waterfront,
  hillTower,
  ballpark,
  victorianRow,
  palaceLagoon,
  crookedStreet,
  greatPark,
  mastAndLookout,
  civicLandmarks,
  oceanBeach,
  cableCars,
  streetcars,
  parkedCars,
  bayBoats,
  birds,
  walkers,
  fogBanks,
  sky,
  bannerPlane,
  bayMonster,
  nightSaucer,
  earthquake,
  fireworksBarge,
  hillChase,
  whales,
  hiddenScenes,
];
