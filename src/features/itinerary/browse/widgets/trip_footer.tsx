import { Button, FooterBar } from '../../../../widgets/button';
import { overview, useTripPage } from './trip_page';

export function TripFooter() {
  const { tab, openTab } = useTripPage();
  return <FooterBar>{tab !== overview && <Button onClick={() => openTab(overview)}>路书概览</Button>}</FooterBar>;
}
