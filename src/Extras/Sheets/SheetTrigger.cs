using Engine;

namespace Varrow;

/// <summary>Lets a button open the sheet of something.</summary>
public sealed class SheetTrigger : SceneComponent
{
    public ISheetDataProvider? dataProvider;

    public ISheetData? SheetData => dataProvider.OrNull()?.FinalProvider.OrNull()?.SheetData;

    public void Show()
    {
        if (SheetData is { } data) SheetController.Open(data);
    }
}
