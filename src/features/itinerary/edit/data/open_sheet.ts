import { type JsonObject, objectOf } from '../../../../utils/json';
import { decimal, integer, part, type RecordOf, record, strictFlag, text, texts } from '../../../../utils/record';
import { TripPoiItem } from '../../trip/data/trip_models';

/** The day of the sheet. -1 stands for the unplanned places. */
const day = { dayIndex: integer(-1) };
const stop = { ...day, poiIndex: integer(-1) };

export const DayDraft = record({
  cnName: text(''),
  enName: text(''),
  dayTips: text(''),
  clientImageList: texts(),
  startTime: text('09:00'),
  /** Whether the day's titles change with its stops. */
  autoTitleSyncEnabled: strictFlag(),
});
export interface DayDraft extends RecordOf<typeof DayDraft> {}

export const TravelLegDraft = record({
  travelMode: integer(1),
  duration: integer(0),
  distance: decimal(0),
  travelInfoEdited: strictFlag(),
  path: TripPoiItem.fields.path,
});
export interface TravelLegDraft extends RecordOf<typeof TravelLegDraft> {}

/** The fields of each sheet of the editor. They hold what is not part of the trip yet. */
const sheets = {
  poiTravelEdit: record({ ...stop, draft: part(TravelLegDraft) }),
  useTimePicker: record({ ...stop, hourIndex: integer(0), minuteIndex: integer(0) }),
  startTimePicker: record({ ...day, value: text('09:00') }),
  dayEdit: record({ ...day, draft: part(DayDraft) }),
  poiRemark: record({ ...stop, content: text(''), images: texts() }),
};
type Kind = keyof typeof sheets;
/** The open sheet of the editor, with everything that was entered. */
export type OpenSheet = { [K in Kind]: { kind: K } & RecordOf<(typeof sheets)[K]> }[Kind];

const kinds = Object.keys(sheets) as Kind[];
const visibleKey = (kind: Kind) => (kind === 'poiRemark' ? 'poiRemarkEditVisible' : `${kind}Visible`);
const keyOf = (kind: Kind, name: string) => kind + name[0]?.toUpperCase() + name.slice(1);

/** In a snapshot the fields of all sheets are in one object: "dayEditVisible", "dayEditDayIndex" and so on. */
export const openSheetToJson = (open: OpenSheet | undefined): JsonObject =>
  Object.fromEntries(
    kinds.flatMap(kind => {
      const isOpen = open?.kind === kind;
      const fields = sheets[kind].toJson((isOpen ? open : sheets[kind].fromJson({})) as never);
      return [[visibleKey(kind), isOpen], ...Object.entries(fields).map(([name, value]) => [keyOf(kind, name), value])];
    }),
  );
export function openSheetFromJson(json: JsonObject): OpenSheet | undefined {
  const kind = kinds.find(kind => json[visibleKey(kind)] === true);
  if (!kind) return undefined;
  const { fields, fromJson } = sheets[kind];
  const own = Object.keys(fields).map(name => [name, json[keyOf(kind, name)]]);
  return { kind, ...fromJson(objectOf(Object.fromEntries(own))) } as OpenSheet;
}
