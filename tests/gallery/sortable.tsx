/*
 * Keeps three sortable lists, each with its order in its own state. A move arrives as two indices,
 * and movedTo supplies the array to store next. The lists are independent except that the rows
 * name the day buttons as targets: a row dropped there leaves its list.
 */
import { type CSSProperties, useState } from 'react';
import { toast } from '../../src/utils/toast';
import { movedTo } from '../../src/widgets/sortable/places';
import { Sortable } from '../../src/widgets/sortable/sortable';

/**
 * Labels double as React keys in all three lists, so they have to be unique within a list.
 */
const days = ['D1', 'D2', 'D3', 'D4', 'D5', 'D6', 'D7', 'D8', 'D9'];
const tiles = ['瀑布', '冰川', '黑沙滩', '教堂', '温泉'];

const column: CSSProperties = { display: 'flex', flexDirection: 'column', height: '100%', overflowY: 'auto' };
const card: CSSProperties = { padding: 12, border: '1px solid var(--line)', borderRadius: 8, background: '#fff' };
/**
 * Later keys win over the spread ones, which turns the column into a row of its own height. The
 * inherited overflowY makes CSS compute overflow-x as auto too, so the strip can scroll sideways.
 */
const strip: CSSProperties = { ...column, flex: 'none', flexDirection: 'row', gap: 7, height: 'auto', padding: 12 };
const grid: CSSProperties = { display: 'grid', gridTemplateColumns: 'repeat(3, 1fr)', gap: 12, padding: 12 };

/** Rows of different heights under a strip of days that takes them too, and a grid. */
export default function SortableLists() {
  // The address can set the number of rows, as in ?rows=200. It matters only for the first render,
  // because the state keeps its own array afterwards.
  const count = Number(new URLSearchParams(location.search).get('rows') ?? 12);
  const [tabs, setTabs] = useState(days);
  // The number in a label also decides the row's height: 第7站 parses to 7, 7 % 3 is 1, and 48 + 20
  // gives 68 pixels. The height therefore travels with the row when it moves.
  const [rows, setRows] = useState(Array.from({ length: count }, (_, i) => `第${i + 1}站`));
  const [pictures, setPictures] = useState(tiles);
  return (
    <div style={column}>
      <Sortable style={strip} onMove={(from, to) => setTabs(movedTo(tabs, from, to))}>
        {tabs.map(day => (
          <button key={day} type="button" className="day" data-grip style={card} onClick={() => toast.text(day)}>
            {day}
          </button>
        ))}
        <span data-stays style={card}>
          待规划
        </span>
      </Sortable>
      <div style={{ flex: 1, overflowY: 'auto' }}>
        <Sortable
          targets=".day"
          onMove={(from, to) => setRows(movedTo(rows, from, to))}
          onMoveTo={(day, from) => {
            toast.text(`${rows[from]}到${day.textContent}`);
            // toSpliced returns a copy without the row, so the array held in state isn't mutated
            // and React sees a new one.
            setRows(rows.toSpliced(from, 1));
          }}
        >
          {rows.map((row, i) => (
            <div key={row} className="row" style={{ padding: '4px 12px' }}>
              <div style={{ ...card, display: 'flex', height: 48 + (Number.parseInt(row.slice(1), 10) % 3) * 20 }}>
                <span style={{ flex: 1 }}>{row}</span>
                <button type="button" data-grip aria-label={`移动${row}`} onClick={() => toast.text(`${i}`)}>
                  ☰
                </button>
              </div>
            </div>
          ))}
        </Sortable>
      </div>
      <Sortable style={grid} hold={1500} onMove={(from, to) => setPictures(movedTo(pictures, from, to))}>
        {pictures.map(picture => (
          <div key={picture} className="tile" data-grip style={{ ...card, height: 72 }}>
            {picture}
          </div>
        ))}
        <button type="button" data-stays style={card}>
          ＋
        </button>
      </Sortable>
    </div>
  );
}
