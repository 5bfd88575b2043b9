export type TreeNode = { userId: string; name?: string; left?: TreeNode; right?: TreeNode };

/**
 * A search tree of user names by id. New ids are mostly greater than the earlier ones, which makes the tree a chain: too
 * deep for recursion.
 */
export class BST {
  root: TreeNode | undefined;

  insert(userId: string, name?: string) {
    const node: TreeNode = { userId, name };
    let at = this.root;
    if (!at) {
      this.root = node;
      return;
    }
    for (;;) {
      const side: 'left' | 'right' = userId < at.userId ? 'left' : 'right';
      const next: TreeNode | undefined = at[side];
      if (!next) {
        at[side] = node;
        return;
      }
      at = next;
    }
  }

  /**
   * Searches the tree under `from` for a user's name. Returns null if no node has the id, undefined if its node has no
   * name.
   */
  getName(from: TreeNode | undefined, userId: string): string | undefined | null {
    let at = from;
    while (at && at.userId !== userId) at = userId < at.userId ? at.left : at.right;
    return at ? at.name : null;
  }

  getRootNode() {
    return this.root;
  }
}
