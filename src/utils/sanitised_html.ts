import DOMPurify from 'dompurify';

const purifier = DOMPurify(window);
// The content loads nothing and links do nothing. The view that shows it adds pictures and opens links.
purifier.addHook('afterSanitizeAttributes', element => {
  for (const name of ['src', 'href']) {
    const address = element.getAttribute(name);
    element.removeAttribute(name);
    if (address) element.setAttribute(`data-${name}`, address);
  }
  const { style } = element as HTMLElement;
  style.position = '';
  // Removes CSS variables, because one can hide an address. A value that uses a variable reads as empty.
  for (const name of [...style]) {
    const value = style.getPropertyValue(name);
    if (!value || name.startsWith('--') || value.includes('url(')) style.removeProperty(name);
  }
});

/** HTML from outside without anything that could run, load, cover the page or be taken for a part of it. */
export function sanitisedHtml(html: string): DocumentFragment {
  const clean = purifier.sanitize(html, {
    USE_PROFILES: { html: true },
    FORBID_TAGS: ['style', 'form', 'input', 'button', 'textarea', 'select', 'audio', 'video', 'source'],
    FORBID_ATTR: ['class', 'id', 'name', 'srcset', 'background'],
    ALLOWED_URI_REGEXP: /^(?:https?:|file:|tel:|mailto:|[^a-z]|[a-z+.-]+(?:[^a-z+.\-:]|$))/i,
    ALLOW_DATA_ATTR: false,
    RETURN_DOM_FRAGMENT: true,
  });
  return clean ?? document.createDocumentFragment();
}
