/*
 * Shows a picture from the storage host and a text for an empty list of pre-orders.
 */
import { settings } from '../../../config/settings';
import { StateView } from '../../../widgets/state_view';

export const NoPreOrders = () => (
  <StateView image={`${settings.storageHost}/zdv/static/defaultpage_img_advancedorder.png`} text="暂无预订单" />
);
