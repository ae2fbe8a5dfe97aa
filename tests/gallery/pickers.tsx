/*
 * Runs one of two ways to pick images and shows the resulting paths as pictures. Both buttons hand
 * their promise to the same function, so success, cancelling and failure are handled in one place.
 */
import { useState } from 'react';
import { pickMedia } from '../../src/platform/media_picker';
import { isPickCancelled, LimitedImagePicker } from '../../src/services/limited_image_picker';
import { AppCachedNetworkImage } from '../../src/widgets/cached_image';

export default function Pickers() {
  const [paths, setPaths] = useState<string[]>([]);
  const [message, setMessage] = useState('');
  const show = async (picking: Promise<string[]>) => {
    try {
      setPaths(await picking);
    } catch (error) {
      // Cancelling arrives as a rejection too and gets its own text. The pictures shown before
      // stay, since the paths are left alone.
      setMessage(isPickCancelled(error) ? '没有选择' : String(error));
    }
  };
  return (
    <div>
      <button type="button" style={{ padding: 16 }} onClick={() => show(LimitedImagePicker.pickImages(2))}>
        最多两张
      </button>
      <button
        type="button"
        style={{ padding: 16 }}
        onClick={() => show(pickMedia({ limit: 1, quality: 85, maxSide: 20 }))}
      >
        缩小一张
      </button>
      <p>{message}</p>
      {paths.map(path => (
        <AppCachedNetworkImage key={path} imageUrl={path} />
      ))}
    </div>
  );
}
