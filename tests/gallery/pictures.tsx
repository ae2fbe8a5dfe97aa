/*
 * Stores one picture as a local file, then offers a button for each entry of a list that mixes web
 * addresses with that file. Each button opens the whole list at its own position.
 */
import { useEffect, useState } from 'react';
import { files } from '../../src/platform/files';
import { showPictures } from '../../src/widgets/show_pictures';

const web = (name: string) => `${location.origin}/media/${name}.jpg`;
const stored = '/documents/routebook_offline_cache/article_images/viewed';
const pictures = [web('lake/7'), `file://${stored}`, web('nothing/1'), web('document/3')];

export default function Pictures() {
  const [isReady, setReady] = useState(false);
  useEffect(() => {
    // The buttons wait for the write to finish, so the file exists before its picture can be
    // opened.
    fetch(web('temple/4'))
      .then(async picture => files.write(stored, await picture.blob()))
      .then(() => setReady(true));
  }, []);
  return (
    isReady &&
    pictures.map((picture, i) => (
      <button
        key={picture}
        type="button"
        style={{ display: 'block', padding: 16 }}
        onClick={() => showPictures(pictures, i)}
      >
        第{i + 1}张
      </button>
    ))
  );
}
