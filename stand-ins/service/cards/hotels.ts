import type { ReplyPart } from "@/stand-ins/service/chat/assistant-replies";
import { type MessageRecord, type ThreadRecord, textOf } from "@/stand-ins/service/chat/records";
import type { CardNeeds, CardSide } from "./card-side";
import { changeReservation } from "./change-reservation";
import { quotedCard } from "./quoted-card";
import { hotelRooms } from "./specimens/hotels";

type Rate = Readonly<{ id: string; name: string; price: { total: number; currency: string } }>;

type Hotel = Readonly<{
  id: string;
  name: string;
  location?: string;
  price?: { total: number; currency: string };
  stay?: { check_in: string; check_out: string };
  rooms?: readonly Rate[];
  room_name?: string;
}>;

type Booking = Readonly<{ id: string; hotel: string; status: string; total: number }>;

/** Looks for rooms, and books and cancels them. */
export function addHotelSide({ state, address }: CardNeeds): CardSide {
  const bookings = new Map<string, { thread: ThreadRecord; booking: Booking }>();

  return {
    onPost({ thread, result }) {
      const { reservations = [] } = (result?.content ?? {}) as { reservations?: readonly Booking[] };
      for (const booking of reservations) bookings.set(booking.id, { thread, booking });
    },
    replyTo(message, thread): readonly ReplyPart[] | undefined {
      const [id = ""] = /\bhotel_[\da-f-]+/.exec(textOf(message)) ?? [];
      const known = bookings.get(id);
      if (known?.thread === thread) return follow(known, textOf(message));
      return answerChoice(message, thread);
    },
  };

  function follow(known: { thread: ThreadRecord; booking: Booking }, text: string): readonly ReplyPart[] {
    const isCancelling = /\bcancell?ing\b/.test(text) && known.booking.status === "confirmed";
    if (isCancelling) {
      const change = { status: "cancelled", can_cancel: false, refund_amount: known.booking.total };
      known.booking = { ...known.booking, ...change };
    }
    const { thread, booking } = known;
    const finish = () => {
      changeReservation(state, thread, booking.id, booking);
      return {};
    };
    return [
      {
        ...using(isCancelling ? "cancel_hotel_booking" : "get_hotel_booking", booking.hotel),
        finish,
      },
      isCancelling
        ? `It cost nothing, so I cancelled your stay at ${booking.hotel}.`
        : `Your stay at ${booking.hotel} is ${booking.status}.`,
    ];
  }

  /** The quoted card says which hotel and which rate, and the message what to do. */
  function answerChoice(message: MessageRecord, thread: ThreadRecord): readonly ReplyPart[] | undefined {
    const card = quotedCard(message, thread, ["search_hotels", "get_hotel_rooms"]);
    const { options = [] } = (card?.result.content ?? {}) as { options?: readonly Hotel[] };
    const [hotelId, rateId] = card?.cardId.split(":") ?? [];
    const hotel = options.find(({ id }) => id === hotelId);
    if (!hotel) return undefined;
    const text = textOf(message);
    if (/\brooms\b/.test(text)) {
      const rooms = hotelRooms((subject) => `${address}card-pictures/${subject}`);
      return [
        using("get_hotel_rooms", hotel.name, { options: [{ ...hotel, needs_rooms: false, rooms }] }),
        `These rooms are free at ${hotel.name}.`,
      ];
    }
    if (!/\bI’d like\b/.test(text)) return undefined;
    const booking = book(
      hotel,
      hotel.rooms?.find(({ id }) => id === rateId),
    );
    bookings.set(booking.id, { thread, booking });
    return [
      using("book_hotel", hotel.name, { reservations: [booking] }),
      `Your stay at ${hotel.name} is booked.`,
    ];
  }

  function book({ name, location, price, stay, room_name }: Hotel, rate: Rate | undefined): Booking {
    const { total = 0, currency = "EUR" } = rate?.price ?? price ?? {};
    return {
      id: `hotel_${state.newId()}`,
      hotel: name,
      status: "confirmed",
      total,
      ...{ location, currency, room: rate?.name ?? room_name ?? "Double room", booking_id: "VK-77121" },
      ...{ check_in: stay?.check_in, check_out: stay?.check_out, can_cancel: true },
    };
  }
}

function using(name: string, summary: string, content?: object) {
  const [label, loading_label] = LABELS[name] ?? ["Looked", "Looking"];
  return { name, kind: "generic", label, loading_label, input: {}, summary, content };
}

const LABELS: Readonly<Record<string, readonly [string, string]>> = {
  get_hotel_rooms: ["Looked for rooms", "Looking for rooms"],
  book_hotel: ["Booked the hotel", "Booking the hotel"],
  get_hotel_booking: ["Checked the booking", "Checking the booking"],
  cancel_hotel_booking: ["Cancelled the booking", "Cancelling the booking"],
};
