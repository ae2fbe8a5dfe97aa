/*
 * Draws the reader's footer from the shared reader context: two fixed tiles and, beside them,
 * buttons that depend on the open tab. On the overview these scroll to the list of days or open
 * tab 0, the first day; on a day's tab they step between days. Nothing is kept here, as each tap
 * goes to the reader or to a shared action.
 */
import { Share2, WalletMinimal } from 'lucide-react';
import { Button } from '../../../../widgets/button';
import { FooterTile, TileFooter } from '../../../../widgets/footer_tile';
import { DayButtons, overview } from '../../../../widgets/journey_tabs';
import { daysAnchor, useReader } from './reader';
import { openBookkeeping, shareRoadbook } from './reader_actions';

/** The most frequent actions, and the buttons for the previous and the next day. */
export function ReaderFooter() {
  // Kept whole as well as taken apart, because openBookkeeping reads the network state besides the
  // detail.
  const reader = useReader();
  const { state, days, tab, openTab, scrollToAnchor } = reader;
  return (
    <TileFooter
      tiles={
        <>
          <FooterTile icon={WalletMinimal} label="记账" onClick={() => openBookkeeping(reader, 'add')} />
          <FooterTile icon={Share2} label="分享" color="green" onClick={() => shareRoadbook(state.detail)} />
        </>
      }
    >
      {tab === overview ? (
        <>
          <Button look="dark" onClick={() => scrollToAnchor(daysAnchor)}>
            目录
          </Button>
          <Button onClick={() => openTab(0)}>开启旅行</Button>
        </>
      ) : (
        <DayButtons dayCount={days.length} tab={tab} openTab={openTab} />
      )}
    </TileFooter>
  );
}
