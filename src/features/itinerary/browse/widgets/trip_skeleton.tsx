import { Skeleton } from '../../../../widgets/skeleton';

export const TripSkeleton = () => <Skeleton height="9.14rem" radius={0} />;
