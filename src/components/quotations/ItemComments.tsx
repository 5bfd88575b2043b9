import { useEffect, useEffectEvent } from 'react';
import { TimedChatCard } from '@/components/comments/ChatCard';
import { CommentThread } from '@/components/comments/CommentThread';
import type { Thread } from '@/components/comments/useThread';
import { alertLater } from '@/components/feedback/snackbar';
import type { ListedComment } from '@/domain/quotations/types';

const NEW_FOR = 5000;

export function ItemComments({ thread }: { thread: Thread<ListedComment> }) {
  // Reload the comments: somebody may have added one since the item was rendered.
  const loadComments = useEffectEvent(thread.comments.reload);
  useEffect(() => void loadComments(), []);
  return (
    <CommentThread
      thread={thread}
      placeholder="Add comments..."
      onEmpty={() => alertLater(100, 'Please Enter Text!!!', 'error')}
      drawComment={(comment) => <TimedChatCard comment={comment} newFor={NEW_FOR} />}
    />
  );
}
