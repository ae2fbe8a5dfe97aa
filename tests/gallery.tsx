// Test pages for pieces that many pages use: /tests/gallery.html?piece=<file name>. A piece is a file in gallery/ that
// exports a component as its default.
import '../src/theme/theme.css';
import { type ComponentType, lazy } from 'react';
import { bootstrapApp } from '../src/bootstrap_app';
import { nav, type Route } from '../src/navigation/navigator';
import { routes } from '../src/routes/app_router';

const address = '/tests/gallery.html';
const pieces = new Map(
  Object.entries(import.meta.glob<{ default: ComponentType }>('./gallery/*.tsx')).map(([file, load]) => [
    file.replace(/^.*\/|\.tsx$/g, ''),
    lazy(load),
  ]),
);

const gallery: Route<{ piece: string }> = {
  fromQuery: query => ({ piece: query.get('piece') ?? '' }),
  build: ({ piece }) => {
    const Piece = pieces.get(piece) ?? List;
    return <Piece />;
  },
};

const List = () => (
  <ul style={{ height: '100%', padding: 16, overflowY: 'auto' }}>
    {[...pieces.keys()].map(piece => (
      <li key={piece}>
        <button type="button" style={{ height: 44 }} onClick={() => nav.pushLocation(`${address}?piece=${piece}`)}>
          {piece}
        </button>
      </li>
    ))}
  </ul>
);

const pages = { ...routes.pages, [address]: gallery };
bootstrapApp({ ...routes, pages });
