namespace Varrow;

public static partial class Analytics
{
    public static void OnWorkshopConstructionStarted(int stage) { }

    public static void OnWorkshopConstructionFinished(int stage) { }

    public static void OnWorkshopOrderStageStarted(string blueprint, int stage) { }

    public static void OnWorkshopOrderStageFinished(string blueprint, int stage) { }

    public static void OnWorkshopResourceExchanged(
        IEnumerable<(ResourceType, double)> resources, IEnumerable<(string Currency, double Amount)> costs)
    {
    }

    public static void OnBlueprintPieceCollected(
        string blueprint, int amount, bool first, bool completed, bool upgrade, string placement)
    {
    }

    public static void OnBlueprintPieceCollected_New(string blueprint, int amount, int pieceIndex) { }

    public static void OnBlueprintPieceCollected_Finish(string blueprint) { }

    public static void OnVillageBuild(string cottage) { }

    public static void OnVillageProgress(string cottage, int level) { }
}
