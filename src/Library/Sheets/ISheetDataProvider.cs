namespace Varrow;

/// <summary>Has something to show in a sheet, or knows who has.</summary>
public interface ISheetDataProvider
{
    /// <summary>The one that holds the data, mostly itself.</summary>
    ISheetDataProvider? FinalProvider { get; }

    ISheetData? SheetData { get; }
}
