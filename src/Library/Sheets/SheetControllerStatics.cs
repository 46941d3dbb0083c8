using Engine;
using KZRA.Core.CallbackLists;

namespace Varrow;

/// <summary>News of any sheet.</summary>
public static class SheetControllerStatics
{
    [field: RunState] public static CallbackList<ISheetData> OnShow { get; set; } = new();

    [field: RunState] public static CallbackList OnDismiss { get; set; } = new();

    public static void TriggerShow(ISheetData sheetData) => OnShow.Invoke(sheetData);

    public static void TriggerDismiss() => OnDismiss.Invoke();
}
