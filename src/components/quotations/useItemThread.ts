import { useThread } from '@/components/comments/useThread';
import { addItemComment, getItemComments } from '@/domain/quotations/requests';
import type { ListedComment } from '@/domain/quotations/types';
import { latestFirst } from '@/services/loading';
import { useAppSelector } from '@/store';

/** Loads the comments on an item of a quotation and posts new ones. */
export function useItemThread(_uid: string, projectId: string) {
  const user = useAppSelector((state) => state.userInfoReducer.userInfo.data);
  return useThread(_uid, {
    load: () => getItemComments(_uid),
    read: latestFirst<ListedComment>,
    post: (text, saveId) =>
      addItemComment({ name: user?.fullName ?? '', projectId, text, type: 1, user_id: user?._id ?? '', _uid }, saveId),
  });
}
