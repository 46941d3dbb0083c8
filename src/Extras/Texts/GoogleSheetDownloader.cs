using Engine;

namespace KZRA.Core;

/// <summary>Fetches one sheet of an online table, for tools that bring designers' numbers into the game.</summary>
/// <param name="service">Where the documents lie, such as <c>https://tables.example/spreadsheets/d/</c>.</param>
/// <param name="sheetID">The first sheet, if it is empty.</param>
public sealed class GoogleSheetDownloader(string service, string docID, string sheetID = "")
{
    private static readonly Logging.Prefix Prefix = "GSheetDownloader";

    /// <summary>Raised with the text as it came.</summary>
    public event Action<string>? OnDownloadSuccess;
    public event Action<WebRequest>? OnDownloadFail;

    public bool IsDownloading { get; private set; }
    public bool HasDownloaded { get; private set; }

    /// <summary>What came last; a failure leaves it as it is.</summary>
    public List<List<string>> SheetCSV { get; private set; } = [];
    public string?[,] SheetGrid { get; private set; } = new string?[0, 0];

    public async Task Download()
    {
        if (IsDownloading)
        {
            Logging.LogError($"Already downloading from {docID}-{sheetID}...", null, Prefix);
            return;
        }
        IsDownloading = true;
        string address = $"{service}{Uri.EscapeDataString(docID)}/export?format=csv";
        if (sheetID.Length > 0) address += $"&gid={Uri.EscapeDataString(sheetID)}";
        Logging.Log($"Downloading sheet: {address}", null, Prefix);
        using WebRequest request = WebRequest.Get(address);
        await request.Send();
        IsDownloading = false;
        if (request.Result != WebResult.Success)
        {
            OnDownloadFail?.Invoke(request);
            return;
        }
        HasDownloaded = true;
        SheetCSV = CSVReader.ParseCSV(request.Text);
        SheetGrid = CSVReader.ListToGrid(SheetCSV);
        OnDownloadSuccess?.Invoke(request.Text);
    }
}
