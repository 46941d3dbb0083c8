using Engine;
using KZRA.Core.CallbackLists;

namespace Varrow;

/// <summary>News of any sheet.</summary>
public static class SheetControllerStatics
{
    static SheetControllerStatics() => RunReset.Register(() =>
    {
        OnShow.Clear();
        OnDismiss.Clear();
    });

    public static CallbackList<ISheetData> OnShow { get; set; } = new();

    public static CallbackList OnDismiss { get; set; } = new();

    public static void TriggerShow(ISheetData sheetData) => OnShow.Invoke(sheetData);

    public static void TriggerDismiss() => OnDismiss.Invoke();
}
