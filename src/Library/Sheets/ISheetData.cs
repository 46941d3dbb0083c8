using GameFrameworkV1;

namespace Varrow;

/// <summary>One thing of the world that a sheet shows, and its neighbours.</summary>
public interface ISheetData
{
    ISheetData? Next { get; }
    ISheetData? Previous { get; }

    /// <summary>Whether one may come here from a neighbour now.</summary>
    IBool? Navigable { get; }

    object? Identifier { get; set; }
}
