let roleName = '';

/** The role that was made while adding a member: the member's editor takes it over, once. */
export const setNewlyCreatedRoleNameWhileAddingMember = (name: string) => {
  roleName = name;
};

export function takeNewlyCreatedRoleName(): string {
  const taken = roleName;
  roleName = '';
  return taken;
}
