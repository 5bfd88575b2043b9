import { useEffect, useEffectEvent } from 'react';
import { TimedChatCard } from '@/components/comments/ChatCard';
import { CommentThread } from '@/components/comments/CommentThread';
import type { Thread } from '@/components/comments/useThread';
import { alertLater } from '@/components/feedback/snackbar';
import type { ListedComment } from '@/domain/quotations/types';

const NEW_FOR = 5000;

type Props = { thread: Thread<ListedComment>; /** Tells staff that the client reads the comments, too. */ clientReads?: boolean };

export function ItemComments({ thread, clientReads }: Props) {
  // Reload the comments: somebody may have added one since the item was rendered.
  const loadComments = useEffectEvent(thread.comments.reload);
  useEffect(() => void loadComments(), []);
  return (
    <CommentThread
      thread={thread}
      clientReads={clientReads}
      placeholder="Add comments..."
      onEmpty={() => alertLater(100, 'Please Enter Text!!!', 'error')}
      drawComment={(comment) => <TimedChatCard comment={comment} newFor={NEW_FOR} />}
    />
  );
}
