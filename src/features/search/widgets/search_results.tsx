import { BedDouble, BookOpenText, MapPin, MountainSnow, Route, UtensilsCrossed } from 'lucide-react';
import type { SearchArticleItem, SearchPoiItem, SearchResult, SearchTripItem } from '../data/search_result';
import { FoundName, type Kind, MatchedName, ResultRow, type Section, TagSection } from './result_rows';
import {
  openArticle,
  openCity,
  openCityArticles,
  openCityList,
  openDestination,
  openDestinationArticles,
  openDestinationTrips,
  openPoi,
  openTrip,
} from './search_targets';

const place: Kind = { icon: MapPin, color: 'var(--primary)' };
const sight: Kind = { icon: MountainSnow, color: 'var(--success)' };
const stay: Kind = { icon: BedDouble, color: 'var(--primary)' };
const food: Kind = { icon: UtensilsCrossed, color: 'var(--accent)' };
const article: Kind = { icon: BookOpenText, color: 'var(--gold)' };
const trip: Kind = { icon: Route, color: 'var(--primary)' };

/** The kinds by type of place. Other types are shown like a destination. */
const kindsOfPoi = new Map([
  [1, sight],
  [2, stay],
  [3, food],
  [4, sight],
  [6, sight],
  [7, sight],
]);

interface Props {
  result: SearchResult;
  keyword: string;
}

/** The search result: either one thing with its sections, or a list of everything that fits the keyword. */
export function SearchResults({ result, keyword }: Props) {
  if (result.resultType === 'fuzzy') return <Matches result={result} keyword={keyword} />;
  const found = layouts.get(result.resultType)?.(result);
  if (!found) return null;
  const { cnName, destName } = result;
  return (
    <>
      <ResultRow kind={found.kind} title={<FoundName name={cnName} />} subtitle={destName} onTap={found.open} />
      {found.sections.map(section => (
        <TagSection key={section.word} {...section} name={cnName} subtitle={destName} />
      ))}
    </>
  );
}

interface Found {
  kind: Kind;
  open: () => unknown;
  sections: Section[];
}
const layouts = new Map<string, (result: SearchResult) => Found>([
  ['dest', destinationFound],
  ['city', cityFound],
  ['poi', poiFound],
]);

function destinationFound(result: SearchResult): Found {
  const { cityList, articleList, tripList } = result;
  const cityTags = cityList
    .slice(0, 8)
    .map(({ cityUid, cnName }) => ({ label: cnName, onTap: () => openCity(cityUid) }));
  return {
    kind: place,
    open: () => openDestination(result),
    sections: [
      { kind: place, word: '热门目的地', tags: cityTags, onTap: () => openCityList(result) },
      { kind: article, word: '攻略', tags: articleTags(articleList, 5), onTap: () => openDestinationArticles(result) },
      { kind: trip, word: '路书', tags: tripTags(tripList, 5), onTap: () => openDestinationTrips(result) },
    ],
  };
}

function cityFound(result: SearchResult): Found {
  const { cityUid, articleList, scenicList, hotelList, restaurantList, tripList } = result;
  return {
    kind: place,
    open: () => openCity(cityUid),
    sections: [
      { kind: article, word: '攻略', tags: articleTags(articleList, 5), onTap: () => openCityArticles(result) },
      { kind: sight, word: '热门景点', tags: poiTags(scenicList, 5), onTap: () => openCity(cityUid, 1) },
      { kind: stay, word: '住宿', tags: poiTags(hotelList, 5), onTap: () => openCity(cityUid, 2) },
      { kind: food, word: '美食', tags: poiTags(restaurantList, 5), onTap: () => openCity(cityUid, 3) },
      { kind: trip, word: '路书', tags: tripTags(tripList, 5), onTap: () => openCity(cityUid, -2) },
    ],
  };
}

function poiFound({ poiUid, articleList, tripList }: SearchResult): Found {
  return {
    kind: sight,
    open: () => openPoi(poiUid),
    sections: [
      { kind: article, word: '攻略', tags: articleTags(articleList) },
      { kind: trip, word: '路书', tags: tripTags(tripList) },
    ],
  };
}

const poiTags = (pois: readonly SearchPoiItem[], most?: number) =>
  pois.slice(0, most).map(({ poiUid, cnName }) => ({ label: cnName, onTap: () => openPoi(poiUid) }));
const articleTags = (articles: readonly SearchArticleItem[], most?: number) =>
  articles.slice(0, most).map(({ articleUid, name }) => ({ label: name, onTap: () => openArticle(articleUid) }));
const tripTags = (trips: readonly SearchTripItem[], most?: number) =>
  trips.slice(0, most).map(({ tripUid, name }) => ({ label: name, onTap: () => openTrip(tripUid) }));

function Matches({ result: { cityList, poiList, articleList, tripList }, keyword }: Props) {
  const named = (name: string) => <MatchedName name={name} keyword={keyword} />;
  const cities = cityList.filter(({ cityUid }) => cityUid);
  return (
    <>
      {cities.map(({ cityUid: uid, cnName, destName }) => (
        <ResultRow
          key={uid}
          kind={place}
          title={<FoundName name={cnName} />}
          subtitle={destName}
          onTap={() => openCity(uid)}
        />
      ))}
      {poiList.map(({ poiUid: uid, cnName, poiType, cityCnName }) => (
        <ResultRow
          key={uid}
          kind={kindsOfPoi.get(poiType) ?? place}
          title={named(cnName)}
          subtitle={cityCnName}
          onTap={() => openPoi(uid)}
        />
      ))}
      {articleList.slice(0, 5).map(({ articleUid: uid, name }) => (
        <ResultRow key={uid} kind={article} title={named(name)} onTap={() => openArticle(uid)} />
      ))}
      {tripList.slice(0, 5).map(({ tripUid: uid, name }) => (
        <ResultRow key={uid} kind={trip} title={named(name)} onTap={() => openTrip(uid)} />
      ))}
    </>
  );
}
