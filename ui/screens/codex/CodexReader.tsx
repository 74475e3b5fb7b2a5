import { useState } from 'react';
import { BackButton, Paragraphs, PickRow } from '../../kit/pieces';
import type { ReaderItem, ReaderSection } from './readerSections';

export interface CodexReaderProps {
  readonly sections: readonly ReaderSection[];
  /** Shown when there is nothing to read. */
  readonly empty: string;
  readonly onOpen?: (itemId: string) => void;
}

/** Categories, their pages, and one page to read. */
export function CodexReader({ sections, empty, onOpen }: CodexReaderProps) {
  const [categoryId, setCategoryId] = useState<string | null>(null);
  const [itemId, setItemId] = useState<string | null>(null);
  const category = sections.find(({ id }) => id === categoryId);
  const item = category?.items.find(({ id }) => id === itemId);

  if (category && item) {
    return (
      <>
        <BackButton className="codex-back" onClick={() => setItemId(null)}>
          {category.label}
        </BackButton>
        <CodexArticle item={item} />
      </>
    );
  }
  if (category) {
    return (
      <>
        <BackButton className="codex-back" onClick={() => setCategoryId(null)}>
          Categories
        </BackButton>
        <section className="section">
          <h3 className="section-head">{category.label}</h3>
          {category.items.length === 0 && <p className="empty">{empty}</p>}
          {category.items.map(({ id, title, isNew }) => (
            <PickRow
              key={id}
              name={title}
              end={isNew && <span className="badge codex-new">NEW</span>}
              onClick={() => {
                setItemId(id);
                onOpen?.(id);
              }}
            />
          ))}
        </section>
      </>
    );
  }
  if (!sections.some(({ items, total = 0 }) => items.length > 0 || total > 0)) {
    return <p className="empty">{empty}</p>;
  }
  return (
    <section className="section">
      {sections.map(({ id, label, items, total = items.length }) => {
        const fresh = items.filter(({ isNew }) => isNew).length;
        return (
          <PickRow
            key={id}
            name={label}
            end={
              <>
                {fresh > 0 && <span className="badge codex-new">{fresh} NEW</span>}
                <span className="codex-count">
                  {total === items.length ? total : `${items.length} / ${total}`}
                </span>
              </>
            }
            onClick={() => setCategoryId(id)}
          />
        );
      })}
    </section>
  );
}

function CodexArticle({ item: { title, body } }: { readonly item: ReaderItem }) {
  return (
    <article className="codex-article">
      <h3>{title}</h3>
      <Paragraphs>{body}</Paragraphs>
    </article>
  );
}
