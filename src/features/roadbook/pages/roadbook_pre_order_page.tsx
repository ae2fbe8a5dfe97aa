import { useRef, useState } from 'react';
import type { RoadbookPreOrderArgs } from '../../../navigation/route_types';
import { stillHere } from '../../../navigation/still_here';
import { toast } from '../../../utils/toast';
import { useBusy } from '../../../utils/use_busy';
import { Button, FooterBar } from '../../../widgets/button';
import { AppCachedNetworkImage } from '../../../widgets/cached_image';
import { PageNav } from '../../../widgets/page_nav';
import { PdfView } from '../../../widgets/pdf/pdf_view';
import { showPictures } from '../../../widgets/show_pictures';
import { LoadingView, StateView } from '../../../widgets/state_view';
import { isPdf } from '../data/pre_order';
import { NoPreOrders } from '../widgets/no_pre_orders';
import { offerSavedPdf, savePdf, savePicture } from '../widgets/save_pre_order';
import styles from './roadbook_pre_order_page.module.css';

/** Booking documents, such as tickets and vouchers. The user can read them and save them on the phone. */
export default function RoadbookPreOrderPage({ name, imageList }: RoadbookPreOrderArgs) {
  return (
    <>
      <PageNav title={name || '预订单'} />
      {imageList.length ? <Documents name={name} addresses={imageList} /> : <NoPreOrders />}
    </>
  );
}

/** The documents side by side. A tap on the edge of a neighbour shows that document. */
function Documents({ name, addresses }: { name: string; addresses: readonly string[] }) {
  const [current, setCurrent] = useState(0);
  const pager = useRef<HTMLDivElement>(null);
  const pictures = addresses.filter(address => !isPdf(address));
  const goTo = (index: number) => {
    const row = pager.current as HTMLElement;
    row.scrollTo({ left: (index * row.scrollWidth) / addresses.length, behavior: 'smooth' });
  };
  const follow = ({ scrollLeft, scrollWidth }: HTMLElement) => {
    const index = Math.round((scrollLeft * addresses.length) / scrollWidth);
    if (index >= 0) setCurrent(index); // a covered page has no width
  };
  return (
    <>
      <div className={styles.documents}>
        <div ref={pager} className={styles.pager} onScroll={event => follow(event.currentTarget)}>
          {addresses.map((address, i) => (
            <article key={i} className={styles.card} aria-label={`第${i + 1}份`} aria-current={i === current}>
              {!isPdf(address) && (
                <Picture address={address} onTap={() => showPictures(pictures, pictures.indexOf(address))} />
              )}
              {isPdf(address) && Math.abs(i - current) <= 1 && <PdfView address={address} />}
              {i !== current && (
                <button type="button" className={styles.neighbour} aria-label="查看" onClick={() => goTo(i)} />
              )}
            </article>
          ))}
        </div>
        <p className={styles.counter} data-text-scale="fixed">
          {current + 1}/{addresses.length}
        </p>
      </div>
      <SaveFooter name={name} address={addresses[current] as string} />
    </>
  );
}

function SaveFooter({ name, address }: { name: string; address: string }) {
  const [isSaving, whileSaving] = useBusy();
  const save = async () => {
    const isHere = stillHere();
    const saved = await whileSaving(isPdf(address) ? savePdf(name, address) : savePicture(address));
    if (saved && isHere()) offerSavedPdf(saved);
    else if (saved) toast.text('已保存到手机');
  };
  return (
    <FooterBar>
      <Button size="l" isBusy={isSaving} onClick={save}>
        保存到手机
      </Button>
    </FooterBar>
  );
}

const Picture = ({ address, onTap }: { address: string; onTap: () => void }) => (
  <div className={styles.picture}>
    <button type="button" aria-label="查看大图" onClick={onTap}>
      <AppCachedNetworkImage
        imageUrl={address}
        placeholder={
          <div className={styles.noPicture}>
            <LoadingView />
          </div>
        }
        errorView={
          <div className={styles.noPicture}>
            <StateView image="/images/net_err.svg" text="图片无法显示" />
          </div>
        }
      />
    </button>
  </div>
);
