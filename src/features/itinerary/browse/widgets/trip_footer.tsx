/*
 * Gives the page its footer, which changes with the tab. The overview offers sharing, downloading
 * and editing, while a day offers adding a bill and the buttons to its neighbours. The table of
 * contents is there in both cases. The tab and openTab come from the page, so moving between days
 * here changes the same tab that the rest of the page shows.
 */
import { Share2, TableOfContents, WalletMinimal } from 'lucide-react';
import { Button } from '../../../../widgets/button';
import { FooterTile, TileFooter } from '../../../../widgets/footer_tile';
import { DayButtons, overview } from '../../../../widgets/journey_tabs';
import { showDownloadSheet } from './download_sheet';
import { shareTrip } from './share_trip';
import { editTrip, openBookkeeping, openContents } from './trip_actions';
import { useTripPage } from './trip_page';

/** The most frequent actions, and the buttons for the previous and the next day. */
export function TripFooter() {
  // Kept whole besides the fields taken from it, because openBookkeeping and openContents take the
  // page.
  const page = useTripPage();
  const { trip, tab, openTab } = page;
  return (
    <TileFooter
      tiles={
        <>
          {tab === overview ? (
            <FooterTile icon={Share2} label="分享" onClick={() => shareTrip(trip)} />
          ) : (
            <FooterTile icon={WalletMinimal} label="记账" onClick={() => openBookkeeping(page, 'add')} />
          )}
          <FooterTile icon={TableOfContents} label="目录" color="green" onClick={() => openContents(page)} />
        </>
      }
    >
      {tab === overview ? (
        <OverviewButtons />
      ) : (
        <DayButtons dayCount={trip.dayList.length} tab={tab} openTab={openTab} />
      )}
    </TileFooter>
  );
}

function OverviewButtons() {
  // editTrip is called without a day and falls back to the page's tab. That is the overview here,
  // so the editor opens without a place.
  const page = useTripPage();
  return (
    <>
      <Button look="dark" onClick={() => showDownloadSheet(page.trip)}>
        下载路书
      </Button>
      <Button onClick={() => editTrip(page)}>编辑路书</Button>
    </>
  );
}
