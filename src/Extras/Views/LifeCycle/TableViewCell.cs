using Engine;

namespace Varrow;

/// <summary>A cell of a table that reuses those which have scrolled away.</summary>
public class TableViewCell : SceneComponent
{
    /// <summary>Cells that can stand for each other have the same.</summary>
    public string reuseIdentifier = "";

    public int Section { get; private set; }
    public int Row { get; private set; }

    public void SetIndex(int section, int row) => (Section, Row) = (section, row);

    public virtual void OnShown() { }
    public virtual void OnHidden() { }
}
