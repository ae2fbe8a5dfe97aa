/*
 * Describes requests to edit a trip and the people who may edit it, and reads both from the
 * server's JSON. The newest request keeps absent fields undefined, whereas the other two records
 * fill them with defaults, so code that shows them needs no checks.
 */
import { firstOf, isObject, type Json, type JsonObject, textOf, truncatedNumber } from '../../../utils/json';

/** The newest request of another user to edit one of the user's trips. */
export interface LatestCollaboratorApply {
  avatarUrl?: string;
  nickName?: string;
  tripName?: string;
}

export interface ItineraryCollaboratorApplyMsg {
  applyId: string;
  /** 0 waiting, 1 agreed, 2 refused. */
  status: number;
  tripName: string;
  nickName: string;
  createTime: string;
}

/** Someone who may edit a trip besides its owner. */
export interface ItineraryCollaborator {
  clientId: string;
  nickName: string;
  phone: string;
  avatarUrl: string;
}

/**
 * Turns whatever textOf cannot read into an empty string, which therefore may also mean that the
 * field was absent.
 */
const text = (value: Json | undefined) => textOf(value) ?? '';

/**
 * Anything but an object gives undefined, which stands for no request. An object without known
 * fields still counts as a request.
 */
export const latestCollaboratorApplyFromJson = (json: Json | undefined): LatestCollaboratorApply | undefined =>
  isObject(json)
    ? { avatarUrl: textOf(json['avatarUrl']), nickName: textOf(json['nickName']), tripName: textOf(json['tripName']) }
    : undefined;

/**
 * A missing or unreadable status becomes 0, so such a request shows as waiting rather than as
 * answered.
 */
export const itineraryCollaboratorApplyMsgFromJson = (json: JsonObject): ItineraryCollaboratorApplyMsg => ({
  applyId: text(json['applyId']),
  status: truncatedNumber(json['status']) ?? 0,
  tripName: text(json['tripName']),
  nickName: text(json['nickName']),
  createTime: text(json['createTime']),
});

/**
 * The picture may come under either of two keys.
 */
export const itineraryCollaboratorFromJson = (json: JsonObject): ItineraryCollaborator => ({
  clientId: text(json['clientId']),
  nickName: text(json['nickName']),
  phone: text(json['phone']),
  avatarUrl: text(firstOf(json, 'avatarUrl', 'avatar')),
});
