import { useState } from 'react';
import { RenameField } from './RenameField';

export interface RecruitNameProps {
  readonly member: { readonly name: string; readonly generic?: boolean | undefined };
  /** Without it the name is read-only. */
  readonly onRename?: ((name: string) => void) | undefined;
}

/** A member's name. Recruits without a story of their own can be given another one. */
export function RecruitName({ member: { name, generic }, onRename }: RecruitNameProps) {
  const [editing, setEditing] = useState(false);
  if (editing && onRename) {
    return <RenameField name={name} onRename={onRename} onClose={() => setEditing(false)} />;
  }
  return (
    <>
      {name}
      {generic && onRename && (
        <button
          type="button"
          className="btn btn--quiet btn--sm btn--icon"
          title="Name this recruit"
          onClick={() => setEditing(true)}
        >
          ✎
        </button>
      )}
    </>
  );
}
