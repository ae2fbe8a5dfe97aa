import { type JsonObject, objectOf } from '../../../../utils/json';
import { decimal, integer, part, type RecordOf, record, strictFlag, text, texts } from '../../../../utils/record';
import { TripPoiItem } from '../../trip/data/trip_models';

/** Where the sheet belongs to; day -1 holds what is not planned yet. */
const day = { dayIndex: integer(-1) };
const stop = { ...day, poiIndex: integer(-1) };

export const DayDraft = record({
  cnName: text(''),
  enName: text(''),
  dayTips: text(''),
  clientImageList: texts(),
  startTime: text('09:00'),
  /** Its titles follow its stops. */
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

/** What each of the editor's sheets may hold that is not in the trip yet. */
const sheets = {
  poiTravelEdit: record({ ...stop, draft: part(TravelLegDraft) }),
  useTimePicker: record({ ...stop, hourIndex: integer(0), minuteIndex: integer(0) }),
  startTimePicker: record({ ...day, value: text('09:00') }),
  dayEdit: record({ ...day, draft: part(DayDraft) }),
  poiRemark: record({ ...stop, content: text(''), images: texts() }),
};
type Kind = keyof typeof sheets;
/** The sheet that is open over the editor, with all that was entered so far. */
export type OpenSheet = { [K in Kind]: { kind: K } & RecordOf<(typeof sheets)[K]> }[Kind];

const kinds = Object.keys(sheets) as Kind[];
const visibleKey = (kind: Kind) => (kind === 'poiRemark' ? 'poiRemarkEditVisible' : `${kind}Visible`);
const keyOf = (kind: Kind, name: string) => kind + name[0]?.toUpperCase() + name.slice(1);

/** In a snapshot the fields of all sheets lie side by side: "dayEditVisible", "dayEditDayIndex" and so on. */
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
