/** The role that was made while adding a member: the member's editor takes it over. */
export let newlyCreatedRoleNameWhileAddingMember = '';

export const setNewlyCreatedRoleNameWhileAddingMember = (name: string) => {
  newlyCreatedRoleNameWhileAddingMember = name;
};
