/** What can be downloaded as a whole. */
export const routebookOfflineRootTypes = ['itinerary', 'roadbook', 'article', 'poi'] as const;
export type RoutebookOfflineRootType = (typeof routebookOfflineRootTypes)[number];

interface TripDocument {
  tripUid: string;
  isChinese: boolean;
  isEnglish: boolean;
  isSpreadsheet: boolean;
}

/** The names under which payloads, documents and downloads are stored. */
export const RoutebookOfflineCacheKeys = {
  // Both download maps use this key: type "poi" and uid "7" give "poi:7".
  rootKey: (type: RoutebookOfflineRootType, uid: string) => `${type}:${uid}`,

  // `payloadPath` derives the file name from the whole key, so with another prefix the copies
  // already stored would no longer be found.
  itineraryDetail: (tripUid: string) => `itinerary_detail_${tripUid}`,
  itineraryArticleList: (tripUid: string) => `itinerary_article_list_${tripUid}`,
  roadbookDetail: (bookUid: string) => `roadbook_detail_${bookUid}`,
  roadbookMapOverview: (bookUid: string) => `roadbook_map_overview_${bookUid}`,
  articleDetail: (articleUid: string) => `article_detail_${articleUid}`,
  poiDetail: (poiUid: string) => `poi_detail_${poiUid}`,

  roadbookDownloadRelativePath: (bookUid: string) => `downloads/roadbook/${bookUid}/book_pdf.pdf`,
  // Both languages give pdf_zh_en.pdf, neither gives pdf.pdf. A spreadsheet ignores the language
  // flags, so a trip has one excel.xlsx whatever they are.
  itineraryDownloadRelativePath: ({ tripUid, isChinese, isEnglish, isSpreadsheet }: TripDocument) => {
    const languages = `${isChinese ? '_zh' : ''}${isEnglish ? '_en' : ''}`;
    return `downloads/itinerary/${tripUid}/${isSpreadsheet ? 'excel.xlsx' : `pdf${languages}.pdf`}`;
  },
};

/** The payloads that belong to one download alone, the main one first. */
export function payloadKeysOfRoot(type: RoutebookOfflineRootType, uid: string): string[] {
  const keys = RoutebookOfflineCacheKeys;
  // `deleteRootTempData` deletes exactly these. Places and articles listed by a trip are left out
  // because other downloads may share them; `filesOf` adds them from the uid lists.
  return {
    itinerary: [keys.itineraryDetail(uid), keys.itineraryArticleList(uid)],
    roadbook: [keys.roadbookDetail(uid), keys.roadbookMapOverview(uid)],
    article: [keys.articleDetail(uid)],
    poi: [keys.poiDetail(uid)],
  }[type];
}
