using Engine;

namespace Varrow;

/// <summary>A sheet, whatever its data.</summary>
public sealed class SheetDynamic
{
    internal SheetDynamic(ISheet sheet)
    {
        Sheet = sheet;
        DataType = ((ILifeCycleView)sheet).DataType;
    }

    public ISheet Sheet { get; }

    public SceneComponent Target => (SceneComponent)Sheet;

    public Type DataType { get; }

    /// <summary>What the sheet showed last.</summary>
    public ISheetData? Data { get; private set; }

    /// <summary>Derived classes may have a sheet of their own.</summary>
    public bool Accept(ISheetData data) => data.GetType() == DataType || (DataType.IsInterface && DataType.IsInstanceOfType(data));

    public void Show(ISheetData data)
    {
        Data = data;
        Sheet.ShowGeneric(data);
    }

    public void Dismiss(bool animate) => Sheet.Dismiss(animate);
}
