/*
 * Fetches the four sections of the home page and reads their stored copies. Each section is
 * described once by path, key and parser, and both its methods use that description, so a copy is
 * looked up under the key its request was given. Requests return promises, while copies are
 * returned at once.
 */
import { type ApiResponse, listParser, type Parser, recordParser } from '../../../network/api_response';
import { type ApiService, apiServiceProvider } from '../../../services/api_service';
import { cachedAnswer, cachedGet } from '../../../services/cached_request';
import { provider } from '../../../utils/notifier';
import { ChatGroupPreview, HomeIndexInfo, HotGroup, HotTrip } from './home_models';

/** A server call of the home page, and the key of its stored copy. */
interface Section<T> {
  path: string;
  /**
   * Must differ between the sections, or one would read the copy of another.
   */
  key: string;
  parse: Parser<T>;
}

const index = { path: '/app/index/getIndexInfo', key: 'home_index_cache', parse: recordParser(HomeIndexInfo) };
const hotTrips = { path: '/app/index/getIndexHotTripList', key: 'home_hot_trip_cache', parse: listParser(HotTrip) };
const hotGroups = { path: '/app/index/getIndexHotGroupList', key: 'home_hot_group_cache', parse: listParser(HotGroup) };
const chatGroups = {
  path: '/app/index/getDestChatGroupInfo',
  key: 'home_chat_group_preview_cache',
  parse: recordParser(ChatGroupPreview),
};

/** The sections of the home page: from the server, or the stored copies if the server does not answer. */
export class HomeApi {
  constructor(private readonly api: ApiService) {}

  /**
   * Arrow functions keep `this` when they are handed on as bare functions, as the section
   * notifiers do.
   */
  getIndexInfo = () => this.get(index);
  getHotTripList = () => this.get(hotTrips);
  getHotGroupList = () => this.get(hotGroups);
  getChatGroupPreview = () => this.get(chatGroups);

  loadCachedIndexInfo = () => load(index);
  loadCachedHotTripList = () => load(hotTrips);
  loadCachedHotGroupList = () => load(hotGroups);
  loadCachedChatGroupPreview = () => load(chatGroups);

  private get<T>({ path, ...options }: Section<T>): Promise<ApiResponse<T>> {
    return cachedGet(this.api, path, options);
  }
}

export const homeApiProvider = provider(() => new HomeApi(apiServiceProvider()));

/**
 * Gives undefined if there is no stored answer.
 */
const load = <T>({ key, parse }: Section<T>): T | undefined => cachedAnswer(key, parse)?.data;
