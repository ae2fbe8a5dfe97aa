/*
 * Draws a preview of the printed cover from the order form. It holds no state, so a change of the
 * form shows as soon as the parent renders again. The back and the front share one way to show
 * pictures, which also copes with an address that is still empty.
 */
import { settings } from '../../../../config/settings';
import { AppCachedNetworkImage } from '../../../../widgets/cached_image';
import type { PaperForm } from '../data/paper_models';
import styles from './book_jacket.module.css';

/** The book as it will be printed, laid open: its back, its spine and its front. */
export const BookJacket = ({ form }: { form: PaperForm }) => (
  <div className={styles.stage} data-text-scale="fixed" role="img" aria-label="封面预览">
    <div className={styles.jacket}>
      <Back image={form.backImage} />
      <p className={styles.spine}>{form.spineText}</p>
      <Front {...form} />
    </div>
  </div>
);

/**
 * Only the picture follows the form; the line, the code and the logo are the same for every book.
 */
const Back = ({ image }: { image: string }) => (
  <div className={styles.back}>
    <Picture className={styles.backPicture} address={image} />
    <p>{settings.printedBookLine}</p>
    <Picture className={styles.code} address={fixedPicture('official_account_code.png')} />
    <img className={styles.backLogo} src={fixedPicture('printed_book_logo.svg')} alt="" />
  </div>
);

/**
 * Receives the whole form but uses three fields. The images need no alt text, since the jacket as
 * a whole is labelled as one image.
 */
const Front = ({ year, tripName, coverImage }: PaperForm) => (
  <div className={styles.front}>
    <header>
      <img src="/images/book_road.svg" alt="" className={styles.road} />
      <span className={styles.brand}>
        <img src="/images/app_icon.svg" alt="" className={styles.icon} />
        栖岚驿旅行
      </span>
    </header>
    <div className={styles.title}>
      <span className={styles.year}>
        {year}
        <img src={fixedPicture('printed_book_label.svg')} alt="" className={styles.label} />
      </span>
      <strong>{tripName}</strong>
    </div>
    <Picture className={styles.picture} address={coverImage} />
  </div>
);

/** The address of a picture that is the same on every book. */
const fixedPicture = (name: string) => `${settings.storageHost}/zdv/static/${name}`;

/**
 * Without an address the box is still rendered, so its class keeps its place in the layout.
 */
const Picture = ({ address, className }: { address: string; className?: string }) => (
  <div className={className}>{address && <AppCachedNetworkImage imageUrl={address} width="100%" height="100%" />}</div>
);
