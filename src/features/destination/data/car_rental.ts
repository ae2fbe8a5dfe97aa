import { settings } from '../../../config/settings';
import { provider } from '../../../utils/notifier';
import { type DestinationApi, destinationApiProvider } from './destination_api';

/** Finds the page of the partner that rents out cars. China has a different page. */
export class CarRental {
  private chinaUids?: ReadonlySet<string>;

  constructor(private readonly api: DestinationApi) {}

  async pageFor(destUid: string): Promise<string> {
    const { carRentalHost, carRentalPartner } = settings;
    const partner = encodeURIComponent(carRentalPartner);
    return (await this.isInChina(destUid))
      ? `${carRentalHost}/zijia/?partner_id=${partner}`
      : `${carRentalHost}/?pnid=${partner}`;
  }

  private async isInChina(destUid: string) {
    try {
      this.chinaUids ??= new Set((await this.api.getCountryListByClass(1)).data.map(({ countryUid }) => countryUid));
      return this.chinaUids.has(destUid);
    } catch {
      return false; // the next tap asks again
    }
  }
}

export const carRentalProvider = provider(() => new CarRental(destinationApiProvider()));
