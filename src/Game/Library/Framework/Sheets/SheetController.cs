using Engine;

namespace Varrow;

/// <summary>Shows the sheet that knows the data; one at a time.</summary>
[DeclaredOnly]
public sealed class SheetController : SceneComponent
{
    public event Action<ISheetData>? OnShow { add { } remove { } }

    public event Action? OnDismiss { add { } remove { } }

    /// <summary>Null if no scene has one.</summary>
    public static SheetController? Instance => null;

    public SheetDynamic? CurrentSheet => null;

    public bool Showing => false;

    public void Show(ISheetData data) { }

    public void Dismiss(bool animate) { }
}
