/*
 * Shows the package tour card at its two extremes: one with a long name, many labels and dates,
 * and one without cover, price, nights or dates.
 */
import { toast } from '../../src/utils/toast';
import { PackageTourCard } from '../../src/widgets/package_tour_card';

const cover = (name: string) => `${location.origin}/media/${name}.jpg`;
/**
 * Four dates a month, four days apart: 0 gives 05/12, 3 gives 05/24, 4 gives 06/12 and 11 gives
 * 07/24.
 */
const days = Array.from({ length: 12 }, (_, i) => `0${5 + Math.floor(i / 4)}/${12 + 4 * (i % 4)}`);

export default function Cards() {
  return (
    <div style={{ display: 'grid', gap: 12, padding: 12, background: 'var(--grey-background)' }}>
      <PackageTourCard
        name="川西大环线6日自驾小团：稻城亚丁、四姑娘山与丹巴藏寨，越过折多山看贡嘎日落"
        coverImage={cover('snow/8')}
        nightNumber={5}
        place="康定,稻城,丹巴"
        groupDateLabel={['五一专享', '仅剩3席']}
        groupRouteLabel={['领队车带路', '全程含早', '每团不超过6台车']}
        sellPrice={568000}
        startDateList={days}
        onTap={() => toast.text('打开小团')}
      />
      <PackageTourCard
        name="青甘环线"
        place="西宁"
        groupDateLabel={[]}
        groupRouteLabel={['新线']}
        startDateList={[]}
        onTap={() => toast.text('打开青甘')}
      />
    </div>
  );
}
