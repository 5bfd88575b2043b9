import type { Draft } from '@/store/chat/types';

/**
 * Puts a refused message back into the field: after the texts that were refused before it, and before what the user has
 * typed since.
 */
export function withRefused({ text, replyTo, tagged = [], refused = '' }: Draft, back: Draft): Draft {
  // The user may have changed or sent the earlier texts meanwhile.
  const earlier = refused && `${text}\n`.startsWith(`${refused}\n`) ? refused : '';
  const typed = earlier ? text.slice(earlier.length + 1) : text;
  const returned = earlier ? `${earlier}\n${back.text}` : back.text;
  // `tagged` has the order of the names in the text.
  const place = earlier.split('@').length - 1;
  return {
    text: typed ? `${returned}\n${typed}` : returned,
    replyTo: replyTo ?? back.replyTo,
    tagged: tagged.toSpliced(place, 0, ...(back.tagged ?? [])),
    refused: returned,
  };
}
