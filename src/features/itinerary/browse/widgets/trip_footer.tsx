import { ChevronLeft, ChevronRight, type LucideIcon, Share2, TableOfContents, WalletMinimal } from 'lucide-react';
import { Button } from '../../../../widgets/button';
import { FooterTile, TileFooter } from '../../../../widgets/footer_tile';
import { showDownloadSheet } from './download_sheet';
import { shareTrip } from './share_trip';
import { editTrip, openBookkeeping, openContents } from './trip_actions';
import styles from './trip_footer.module.css';
import { overview, useTripPage } from './trip_page';

/** What is done most with a trip, and the way from day to day. */
export function TripFooter() {
  const page = useTripPage();
  const { trip, tab } = page;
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
      {tab === overview ? <OverviewButtons /> : <DayButtons />}
    </TileFooter>
  );
}

function OverviewButtons() {
  const page = useTripPage();
  return (
    <>
      <Button look="secondary" onClick={() => showDownloadSheet(page.trip)}>
        下载路书
      </Button>
      <Button onClick={() => editTrip(page)}>编辑路书</Button>
    </>
  );
}

function DayButtons() {
  const { trip, tab, openTab } = useTripPage();
  return (
    <>
      <Button look="secondary" onClick={() => openTab(tab - 1)}>
        <Arrow icon={ChevronLeft} />
        {tab === 0 ? '路书概览' : '上一天'}
      </Button>
      {tab < trip.dayList.length - 1 && (
        <Button onClick={() => openTab(tab + 1)}>
          下一天
          <Arrow icon={ChevronRight} />
        </Button>
      )}
    </>
  );
}

const Arrow = ({ icon: Icon }: { icon: LucideIcon }) => (
  <span className={styles.arrow}>
    <Icon size={13} strokeWidth={2.6} />
  </span>
);
