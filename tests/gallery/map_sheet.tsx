/*
 * Lays the sheet over a coloured background and writes down where it comes to rest and how high it
 * is. The resting places are computed by the same function that the editor uses, from the height
 * of the content and the size of the window. A button floats with the sheet.
 */
import { useState } from 'react';
import { sheetPlaces } from '../../src/features/itinerary/edit/data/sheet_places';
import { appWidth } from '../../src/utils/rpx';
import { MapSheet } from '../../src/widgets/map_sheet';

/** The editor's sheet; its content scrolls under a pinned bar, and a gradient stands for the map. */
export default function SheetOverMap() {
  // With "?rows=2" the content gets short, which tries places that depend on its height; without
  // the parameter there are 30 rows.
  const rows = Number(new URLSearchParams(location.search).get('rows') ?? 30);
  // Stays empty until the sheet reports its first rest.
  const [rest, setRest] = useState('');
  return (
    <div style={{ position: 'relative', height: '100%', background: 'linear-gradient(#bfe0ff, #e8f4e0)' }}>
      <p style={{ padding: 16 }}>{rest}</p>
      <MapSheet
        places={body => sheetPlaces(body, { width: appWidth(), height: innerHeight, insetTop: 0 })}
        onRest={(top, height) => setRest(`停在${top}，共${height}`)}
        floating={
          <button
            type="button"
            style={{ float: 'right', margin: '0 12px 20px', padding: 12, background: '#fff', pointerEvents: 'auto' }}
          >
            展开地图
          </button>
        }
      >
        <h2 style={{ padding: '32px 16px 16px', background: '#fff' }}>冰岛环岛十日</h2>
        <p style={{ position: 'sticky', top: 0, padding: 16, background: '#fff' }}>D1 D2 D3</p>
        {Array.from({ length: rows }, (_, i) => (
          <p key={i} style={{ margin: 12, padding: 24, borderRadius: 8, background: '#fff' }}>
            第{i + 1}站
          </p>
        ))}
      </MapSheet>
    </div>
  );
}
