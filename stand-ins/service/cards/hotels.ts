import type { ReplyPart } from "@/stand-ins/service/chat/assistant-replies";
import { type MessageRecord, type ThreadRecord, textOf } from "@/stand-ins/service/chat/records";
import type { CardNeeds, CardSide } from "./card-side";
import { changeReservation, findReservation } from "./change-reservation";
import { stillNames } from "./named-terms";
import { quotedCard } from "./quoted-card";
import { hotelRooms } from "./specimens/hotels";

type Price = Readonly<{
  total: number | string;
  currency: string;
  fees?: readonly Readonly<{ included?: boolean; amount?: number }>[];
}>;

type Offer = Readonly<{
  id: string;
  name: string;
  price?: Price | null;
  meal_plan?: string;
  cancellation_policy?: string;
}>;

type Hotel = Offer &
  Readonly<{
    location?: string;
    stay?: { check_in: string; check_out: string; adults: number; children: number; rooms: number } | null;
    rooms?: readonly Offer[];
    room_name?: string;
  }>;

type Booking = Readonly<{
  id: string;
  hotel?: string;
  status?: string;
  total?: number;
  cancellation_policy?: string;
}>;

/** Looks for rooms, and books and cancels them. */
export function addHotelSide({ state, address }: CardNeeds): CardSide {
  return {
    replyTo(message, thread): readonly ReplyPart[] | undefined {
      const [id] = /\bhotel_[\da-f-]+/.exec(textOf(message)) ?? [];
      const booking: Booking | undefined = id === undefined ? undefined : findReservation(thread, id);
      return booking ? follow(booking, message, thread) : answerChoice(message, thread);
    },
  };

  function follow(booking: Booking, message: MessageRecord, thread: ThreadRecord): readonly ReplyPart[] {
    const { id, hotel = "", status, total, cancellation_policy } = booking;
    const isCancelling = /\bcancell?ing\b/.test(textOf(message)) && status === "confirmed";
    if (isCancelling && !stillNames(message, [hotel, cancellation_policy]))
      return [`Your stay at ${hotel} has changed since you wrote this. Do you still want to cancel it?`];
    if (isCancelling && cancellation_policy && !/^free\b/i.test(cancellation_policy))
      return [`Nothing of your stay at ${hotel} would come back, so I haven’t cancelled it.`];
    const change = isCancelling ? { status: "cancelled", can_cancel: false, refund_amount: total } : {};
    const finish = () => {
      changeReservation(state, thread, id, change);
      return {};
    };
    return [
      { ...using(isCancelling ? "cancel_hotel_booking" : "get_hotel_booking", hotel), finish },
      isCancelling
        ? `It cost nothing, so I cancelled your stay at ${hotel}.`
        : `Your stay at ${hotel} is ${status}.`,
    ];
  }

  /** The quoted card says which hotel and which rate, and the message what to do. */
  function answerChoice(message: MessageRecord, thread: ThreadRecord): readonly ReplyPart[] | undefined {
    const card = quotedCard(message, thread, ["search_hotels", "get_hotel_rooms"]);
    if (!card) return undefined;
    const { options = [] } = card.result.content as { options?: readonly Hotel[] };
    const [hotelId, rateId] = card.cardId.split(":");
    const hotel = options.find(({ id }) => id === hotelId);
    const [request = ""] = textOf(message).split("\n");
    if (/^I’d like (?:to stay at|the room)\b/.test(request)) {
      return hotel
        ? answerWish(hotel, rateId, message)
        : ["That hotel has no rooms left, so I haven’t booked one."];
    }
    if (!hotel || !/\brooms\b/.test(request)) return undefined;
    const rooms = hotelRooms((subject) => `${address}card-pictures/${subject}`);
    return [
      using("get_hotel_rooms", hotel.name, { options: [{ ...hotel, needs_rooms: false, rooms }] }),
      `These rooms are free at ${hotel.name}.`,
    ];
  }

  /** Books only what the message names. Of whatever has changed since, it shows a new card to choose from. */
  function answerWish(
    hotel: Hotel,
    rateId: string | undefined,
    message: MessageRecord,
  ): readonly ReplyPart[] {
    const { name, stay, room_name } = hotel;
    const rate = hotel.rooms?.find(({ id }) => id === rateId);
    const { price, meal_plan, cancellation_policy } = { ...hotel, ...rate };
    if (!price || !stay)
      return [`I don’t know yet what ${name} costs on your days, so I haven’t booked anything.`];
    const days = [stay.check_in, stay.check_out].map((day) => Number(day.slice(-2)));
    const people = [stay.adults, stay.children, stay.rooms];
    const terms = [...days, ...people, expectedAmount(price), meal_plan, cancellation_policy];
    if ((rateId && !rate) || !stillNames(message, terms)) {
      return [
        using("search_hotels", name, { options: [hotel] }),
        `This is what ${name} has by now, so I haven’t booked anything. Is it what you want?`,
      ];
    }
    const booking = {
      id: `hotel_${state.newId()}`,
      hotel: name,
      status: "confirmed",
      total: Number(price.total),
      currency: price.currency,
      location: hotel.location,
      room: rate?.name ?? room_name ?? "Double room",
      booking_id: "VK-77121",
      guests: [state.accounts.byId(message.user_id ?? "")?.display_name ?? "Robin"],
      can_cancel: true,
      ...{ check_in: stay.check_in, check_out: stay.check_out, meal_plan, cancellation_policy },
    };
    return [using("book_hotel", name, { reservations: [booking] }), `Your stay at ${name} is booked.`];
  }
}

/** With what comes on top, as far as that is known. */
function expectedAmount({ total, fees = [] }: Price): number {
  const extras = fees.filter(({ included }) => included === false).map(({ amount }) => amount ?? Number.NaN);
  const sum = extras.reduce((amount, extra) => amount + extra, Number(total));
  return Number.isNaN(sum) ? Number(total) : sum;
}

function using(name: string, summary: string, content?: object) {
  const [label, loading_label] = LABELS[name] ?? ["Looked", "Looking"];
  return { name, kind: "generic", label, loading_label, input: {}, summary, content };
}

const LABELS: Readonly<Record<string, readonly [string, string]>> = {
  search_hotels: ["Looked at the hotel", "Looking at the hotel"],
  get_hotel_rooms: ["Looked for rooms", "Looking for rooms"],
  book_hotel: ["Booked the hotel", "Booking the hotel"],
  get_hotel_booking: ["Checked the booking", "Checking the booking"],
  cancel_hotel_booking: ["Cancelled the booking", "Cancelling the booking"],
};
