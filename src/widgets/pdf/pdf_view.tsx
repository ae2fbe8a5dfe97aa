import { lazy, Suspense } from 'react';
import { insist } from '../../utils/promises';
import { LoadingView } from '../state_view';

const PdfDocument = lazy(() => insist(() => import('./pdf_document')));

interface Props {
  /** Of the web, or the path of a file in the offline store. */
  address: string;
}

/** A PDF document that fills its place, page below page. Two fingers or a double tap enlarge it. */
export const PdfView = ({ address }: Props) => (
  <Suspense fallback={<LoadingView />}>
    <PdfDocument key={address} address={address} />
  </Suspense>
);
