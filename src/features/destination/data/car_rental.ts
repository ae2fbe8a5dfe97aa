import { settings } from '../../../config/settings';
import { provider } from '../../../utils/notifier';
import { type DestinationApi, destinationApiProvider } from './destination_api';

/** Finds the partner's page on which a car is rented: China has one of its own. */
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
      return false; // asked again with the next tap
    }
  }
}

export const carRentalProvider = provider(() => new CarRental(destinationApiProvider()));
