/*
 * Shows the poster of a trip and saves it as a picture. The notifier of the trip supplies the
 * detail and the code, and the user session the name and avatar. They are merged into one set of
 * sources, which both the view and savePoster use, so the saved poster gets the same texts as the
 * one on screen.
 */
import { useEffect, useState } from 'react';
import { whileBlocked } from '../../../../navigation/block_taps';
import { withLoadingToast } from '../../../../navigation/loading_toast';
import { useClose } from '../../../../navigation/page_hooks';
import type { TripUidArgs } from '../../../../navigation/route_types';
import { textOf } from '../../../../utils/json';
import { useValue } from '../../../../utils/notifier';
import { toast } from '../../../../utils/toast';
import { Button, FooterBar } from '../../../../widgets/button';
import { OfflineNoCacheView } from '../../../../widgets/network_state';
import { PageNav } from '../../../../widgets/page_nav';
import { LoadingView } from '../../../../widgets/state_view';
import { userSessionProvider } from '../../../auth/data/user_session';
import { ensureLoggedIn } from '../../../auth/widgets/log_in_first';
import { LoginView } from '../../../auth/widgets/with_login';
import { itineraryDetailProvider } from '../../trip/data/itinerary_detail_notifier';
import { itineraryPosterProvider, posterOf } from '../data/poster_notifier';
import { PosterPictures } from '../widgets/poster_pictures';
import { PosterView } from '../widgets/poster_view';
import { savePoster } from '../widgets/save_poster';
import styles from './itinerary_poster_page.module.css';

/** A picture of the trip to share. It has a code that opens the trip. */
export default function ItineraryPosterPage({ tripUid }: TripUidArgs) {
  const close = useClose<'/itinerary/poster'>();
  const notifier = itineraryPosterProvider(tripUid);
  const { status, error, detail, qrcode } = useValue(notifier);
  const { userInfo } = useValue(userSessionProvider());
  // Created once for the life of the page, so the view and the saving share one object across
  // renders.
  const [pictures] = useState(() => new PosterPictures());
  // The detail page may hold another trip or none. The notifier compares the uid and fetches the
  // trip itself if it does not match.
  const load = () => notifier.load(itineraryDetailProvider().state.detail);
  useEffect(() => {
    // The braces keep the promise from being returned, since React would take it for a cleanup
    // function.
    load();
  }, [notifier]);

  const sources = {
    ...posterOf(detail),
    nickname: textOf(userInfo?.['nickName']) || '旅行用户',
    avatarUrl: textOf(userInfo?.['avatarUrl']) ?? '',
  };
  const save = async () => {
    if (!detail.tripUid) return toast.text('行程不存在');
    // The trip can be known while its code was refused, for example when the detail page supplied
    // it. Saving then goes on only after a login.
    if (status === 'refused' && !(await ensureLoggedIn())) return;
    // Passes the notifier and not qrcode, whose value here dates from the render before the tap.
    whileBlocked(withLoadingToast(savePoster(notifier, sources, pictures), '保存中'));
  };
  // A known trip comes first, so the poster stays visible while its code is loading or has failed.
  // Without a uid the notifier reports "loaded" with an empty trip, which is drawn as well. The
  // other views appear only while no trip is known.
  const content = () => {
    if (detail.tripUid || status === 'loaded') return <PosterView {...sources} qrcode={qrcode} pictures={pictures} />;
    if (status === 'loading') return <LoadingView />;
    if (status === 'refused') return <LoginView onLogin={load} />;
    return <OfflineNoCacheView error={error} text="加载海报失败" action="重新加载" onRefresh={load} />;
  };
  return (
    <>
      <PageNav title="保存海报图片" onBack={() => close()} />
      <div className={styles.body}>{content()}</div>
      <FooterBar>
        <Button size="l" onClick={save}>
          保存到相册
        </Button>
      </FooterBar>
    </>
  );
}
