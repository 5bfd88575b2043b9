import { useState } from 'react';
import { EmptyState } from '@/components/lists/ListStates';
import { LoadedList } from '@/components/lists/LoadedList';
import type { AdminCommentRecord } from '@/domain/comments/types';
import type { Loaded } from '@/services/loading';
import { findUser } from '@/services/userLookup';
import { CommentCard } from './CommentCard';

/** Returns a function that loads an author's name, only once for all comments by that author. */
function authors() {
  const names = new Map<string, Promise<string>>();
  return (userId: string) => {
    const known = names.get(userId);
    if (known) return known;
    const name = findUser(userId).then((user) => {
      // The request failed: forget it, so that the next list tries again.
      if (!user) names.delete(userId);
      return user?.fullName ?? '';
    });
    names.set(userId, name);
    return name;
  };
}

export function CommentsTab({ comments }: { comments: Loaded<AdminCommentRecord[]> }) {
  const [nameOf] = useState(authors);
  return (
    <LoadedList
      list={comments}
      keyOf={({ createdBy, createdAt }, at) => `${createdBy} ${createdAt} ${at}`}
      drawRow={(comment) => <CommentCard comment={comment} nameOf={nameOf} />}
      empty={<EmptyState icon="comment-text-outline" title="NO COMMENTS" />}
    />
  );
}
