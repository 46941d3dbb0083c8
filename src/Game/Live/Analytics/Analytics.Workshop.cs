namespace Varrow;

public static partial class Analytics
{
    public static void OnWorkshopConstructionStarted(int stage) =>
        Tell(ClientFlags.AppsflyerAndFirebase, "workshop_stages", ("stage", Write(stage)), ("status", "started"));

    public static void OnWorkshopConstructionFinished(int stage) =>
        Tell(ClientFlags.AppsflyerAndFirebase, "workshop_stages", ("stage", Write(stage)), ("status", "finished"));

    public static void OnWorkshopOrderStageStarted(string blueprint, int stage) => Tell(ClientFlags.AppsflyerAndFirebase,
        "workshop_build", ("blueprint", blueprint), ("stage", Write(stage)), ("status", "started"));

    public static void OnWorkshopOrderStageFinished(string blueprint, int stage) => Tell(ClientFlags.AppsflyerAndFirebase,
        "workshop_build", ("blueprint", blueprint), ("stage", Write(stage)), ("status", "finished"));

    public static void OnWorkshopResourceExchanged(
        IEnumerable<(ResourceType, double)> resources, IEnumerable<(string Currency, double Amount)> costs)
    {
        (string, string)[] values =
        [
            .. resources.Select(static resource => ("resource_" + resource.Item1.ToString().ToLowerInvariant(), Write(resource.Item2))),
            .. costs.Select(static cost => ("cost_" + cost.Currency.ToLowerInvariant(), Write(cost.Amount))),
        ];
        Tell(ClientFlags.AppsflyerAndFirebase, "workshop_resource_exchange", values);
        // The publisher knows the session by itself.
        Dictionary<string, string> data = Add(BasicParams(), values);
        data.Remove("session_id");
        LogEvent(ClientFlags.CorvannisMeridel, "workshop_resource_exchange", data);
    }

    public static void OnBlueprintPieceCollected(
        string blueprint, int amount, bool first, bool completed, bool upgrade, string placement) =>
        Tell(ClientFlags.AppsflyerAndFirebase, "workshop_blueprint", ("blueprint", blueprint), ("amount", Write(amount)),
            ("placement", placement), ("status", first ? "started" : completed ? "finished" : upgrade ? "upgrade" : "progress"));

    public static void OnBlueprintPieceCollected_New(string blueprint, int amount, int pieceIndex) => Tell(
        ClientFlags.AppsflyerAndFirebase, "blueprint_get", ("blueprint", blueprint), ("amount", Write(amount)),
        ("blueprint_part", Write(pieceIndex)));

    public static void OnBlueprintPieceCollected_Finish(string blueprint) =>
        Tell(ClientFlags.AppsflyerAndFirebase, "blueprint_finish", ("blueprint", blueprint));

    public static void OnVillageBuild(string cottage) =>
        Tell(ClientFlags.AppsflyerAndFirebase, "village_build", ("cottage", cottage));

    public static void OnVillageProgress(string cottage, int level) =>
        Tell(ClientFlags.AppsflyerAndFirebase, "village_progress", ("cottage", cottage), ("level_cottage", Write(level)));
}
