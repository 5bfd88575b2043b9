let roleName = '';

/** Keeps the name of a role that was created from a member's form. The form then selects that role, once. */
export const setNewlyCreatedRoleNameWhileAddingMember = (name: string) => {
  roleName = name;
};

export function takeNewlyCreatedRoleName(): string {
  const taken = roleName;
  roleName = '';
  return taken;
}
