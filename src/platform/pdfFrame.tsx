'use dom';

import './missingFunctions';
import type { DOMProps } from 'expo/dom';
import { getDocument, type PDFDocumentProxy, VerbosityLevel } from 'pdfjs-dist/legacy/build/pdf.mjs';
import 'pdfjs-dist/legacy/build/pdf.worker.mjs';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { fillContainer } from './frame';

type Props = {
  /** Returns the file as Base64 text or as bytes. On phones only text can be passed to the web view. */
  read: () => Promise<string | Uint8Array>;
  onShown: () => Promise<void>;
  onFailed: () => Promise<void>;
  /** The props of the web view that shows this component on phones. */
  dom?: DOMProps;
};

const bytesOf = (content: string | Uint8Array) =>
  typeof content === 'string' ? Uint8Array.from(atob(content), (sign) => sign.charCodeAt(0)) : content;

const LARGEST = 5;
const DOUBLE_TAP = 2.5;
// Phones refuse larger canvases.
const MOST_PIXELS = 16_000_000;

export default function PdfFrame({ read, onShown, onFailed }: Props) {
  const [pdf, setPdf] = useState<PDFDocumentProxy>();
  const load = useEffectEvent(async () => {
    try {
      const data = bytesOf(await read());
      setPdf(await getDocument({ data, useSystemFonts: true, verbosity: VerbosityLevel.ERRORS }).promise);
      await onShown();
    } catch (error) {
      console.log('PDF not shown : ', error instanceof Error ? error.message : '');
      await onFailed();
    }
  });
  useEffect(() => void load(), []);
  useEffect(() => () => void pdf?.loadingTask.destroy(), [pdf]);
  return pdf ? <Pages pdf={pdf} /> : null;
}

function Pages({ pdf }: { pdf: PDFDocumentProxy }) {
  const scroll = useRef<HTMLDivElement>(null);
  const pages = useRef<HTMLDivElement>(null);
  /** The zoom at which the pages are drawn. While two fingers are moving, the drawn pages are only stretched. */
  const [zoom, setZoom] = useState(1);

  useEffect(() => {
    const [area, content] = [scroll.current, pages.current];
    if (!area || !content) return undefined;
    let now = 1;
    let fingers: { apart: number; zoom: number } | undefined;

    const enlarge = (wanted: number, clientX: number, clientY: number) => {
      const next = Math.min(LARGEST, Math.max(1, wanted));
      const { left, top } = area.getBoundingClientRect();
      const [x, y] = [clientX - left, clientY - top];
      const [fromLeft, fromTop] = [area.scrollLeft + x, area.scrollTop + y];
      content.style.width = `${next * 100}%`;
      // Scroll while the user zooms, so that the point between the two fingers stays there.
      area.scrollTo((fromLeft * next) / now - x, (fromTop * next) / now - y);
      now = next;
    };
    const pinch = (event: TouchEvent) => {
      if (event.touches.length !== 2) return;
      event.preventDefault();
      const [one, other] = event.touches;
      const apart = Math.hypot(one.clientX - other.clientX, one.clientY - other.clientY);
      const start = fingers ?? { apart, zoom: now };
      fingers = start;
      const middle = [(one.clientX + other.clientX) / 2, (one.clientY + other.clientY) / 2] as const;
      enlarge((start.zoom * apart) / start.apart, ...middle);
    };
    const release = () => {
      fingers = undefined;
      setZoom(now);
    };
    const doubleTap = ({ clientX, clientY }: MouseEvent) => {
      enlarge(now > 1 ? 1 : DOUBLE_TAP, clientX, clientY);
      setZoom(now);
    };
    area.addEventListener('touchmove', pinch, { passive: false });
    area.addEventListener('touchend', release);
    area.addEventListener('dblclick', doubleTap);
    return () => {
      area.removeEventListener('touchmove', pinch);
      area.removeEventListener('touchend', release);
      area.removeEventListener('dblclick', doubleTap);
    };
  }, []);

  return (
    <div ref={scroll} style={{ ...fillContainer, overflow: 'auto', touchAction: 'pan-x pan-y' }}>
      <div ref={pages} style={{ width: '100%' }}>
        {Array.from({ length: pdf.numPages }, (_, at) => (
          <Page key={at} pdf={pdf} number={at + 1} zoom={zoom} />
        ))}
      </div>
    </div>
  );
}

type PageProps = { pdf: PDFDocumentProxy; number: number; zoom: number };

/** A page of the file. It is drawn only while it is visible or nearly so. */
function Page({ pdf, number, zoom }: PageProps) {
  const place = useRef<HTMLDivElement>(null);
  const [near, setNear] = useState(false);
  // The aspect ratio of upright A4, until the page is loaded.
  const [shape, setShape] = useState(1 / Math.SQRT2);

  useEffect(() => {
    if (!place.current) return undefined;
    const sight = new IntersectionObserver(([{ isIntersecting }]) => setNear(isIntersecting), { rootMargin: '100%' });
    sight.observe(place.current);
    return () => sight.disconnect();
  }, []);

  useEffect(() => {
    const sheet = place.current;
    if (!near || !sheet) return undefined;
    let stop = () => {};
    let stopped = false;
    const draw = async () => {
      const page = await pdf.getPage(number);
      const { width, height } = page.getViewport({ scale: 1 });
      setShape(width / height);
      const wanted = (sheet.clientWidth * devicePixelRatio) / width;
      const viewport = page.getViewport({ scale: Math.min(wanted, Math.sqrt(MOST_PIXELS / (width * height))) });
      const canvas = document.createElement('canvas');
      canvas.width = viewport.width;
      canvas.height = viewport.height;
      canvas.style.cssText = 'display: block; width: 100%; height: 100%';
      if (stopped) return;
      const drawing = page.render({ canvas, viewport });
      stop = () => drawing.cancel();
      await drawing.promise;
      sheet.replaceChildren(canvas);
    };
    // Ignore failures: a cancelled drawing rejects.
    draw().catch(() => undefined);
    return () => {
      stopped = true;
      stop();
    };
  }, [near, zoom, pdf, number]);

  useEffect(() => {
    if (!near) place.current?.replaceChildren();
  }, [near]);

  return <div ref={place} role="img" aria-label={`Page ${number}`} style={{ aspectRatio: shape, marginBottom: 8, background: '#fff' }} />;
}
