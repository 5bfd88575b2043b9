import { useState } from 'react';
import { FlatList, StyleSheet } from 'react-native';
import { EmptyState, FailedState, LoadingSpinner } from '@/components/lists/ListStates';
import type { AdminCommentRecord } from '@/domain/comments/types';
import type { Loaded } from '@/services/loading';
import { findUser } from '@/services/userLookup';
import { CommentCard } from './CommentCard';

/** Looks each author up once, however many comments they wrote. */
function authors() {
  const names = new Map<string, Promise<string>>();
  return (userId: string) => {
    const known = names.get(userId);
    if (known) return known;
    const name = findUser(userId).then((user) => {
      // Asked for again with the next list.
      if (!user) names.delete(userId);
      return user?.fullName ?? '';
    });
    names.set(userId, name);
    return name;
  };
}

export function CommentsTab({ comments }: { comments: Loaded<AdminCommentRecord[]> }) {
  const [nameOf] = useState(authors);
  const { data, loading, failed, reload } = comments;
  if (failed && !data) return <FailedState onRetry={() => void reload()} />;
  // The tab shows a moment before it is loaded.
  if (loading || !data) return <LoadingSpinner />;
  return (
    <FlatList
      data={data}
      keyExtractor={({ createdBy, createdAt }, at) => `${createdBy} ${createdAt} ${at}`}
      renderItem={({ item }) => <CommentCard comment={item} nameOf={nameOf} />}
      ListEmptyComponent={<EmptyState icon="comment-text-outline" title="NO COMMENTS" />}
      contentContainerStyle={styles.list}
    />
  );
}

const styles = StyleSheet.create({ list: { flexGrow: 1 } });
