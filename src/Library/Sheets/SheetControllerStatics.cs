using Engine;

namespace Varrow;

/// <summary>News of any sheet.</summary>
public static class SheetControllerStatics
{
    static SheetControllerStatics() => RunReset.Register(() => (OnShow, OnDismiss) = (null, null));

    public static event Action<ISheetData>? OnShow;

    public static event Action? OnDismiss;

    public static void TriggerShow(ISheetData sheetData) => OnShow?.Invoke(sheetData);

    public static void TriggerDismiss() => OnDismiss?.Invoke();
}
