export type TreeNode = { userId: string; name?: string; left?: TreeNode; right?: TreeNode };

/** User names by id. Ids mostly grow, which makes the tree a chain: too deep for recursion. */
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

  /** The name under `from`; null when no node holds the id, undefined when its node has no name. */
  getName(from: TreeNode | undefined, userId: string): string | undefined | null {
    let at = from;
    while (at && at.userId !== userId) at = userId < at.userId ? at.left : at.right;
    return at ? at.name : null;
  }

  getRootNode() {
    return this.root;
  }
}
