/*
 * Adding or removing a handler has no effect, so subscribers never hear anything.
 */
using Engine;

namespace Varrow;

/// <summary>News of any sheet.</summary>
[DeclaredOnly]
public static class SheetControllerStatics
{
    public static event Action<ISheetData>? OnShow { add { } remove { } }

    public static event Action? OnDismiss { add { } remove { } }
}
