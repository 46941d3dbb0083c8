namespace Varrow.Idle;

// What the universe saves and when it does what.
public sealed partial class Universe : IValueTrigger
{
    private static readonly string[] Categories = ["world_init"];

    /// <summary>Raised when all worlds are ready.</summary>
    public event Action<int, double>? ValueChanged;

    IReadOnlyList<string> IValueTrigger.CategoryNames => Categories;

    /// <summary>How often each product was granted.</summary>
    [field: Saved("ProcessedProducts")] public Dictionary<string, int> ProcessedProducts { get; } = [];

    [field: Saved("Compensations")] public Dictionary<string, double> Compensations { get; } = [];

    /// <summary>What else there is to remember of a player.</summary>
    [field: Saved("Misc")] public Dictionary<string, string> Misc { get; } = [];

    double IValueTrigger.GetValue(int category) => 1;

    string IValueTrigger.GetDescription(int category, double value) => "On World Init";

    (bool, string) IValueTrigger.Validate(int category, double value) => (true, "Nothing wrong here..");

    /// <summary>The save record that all worlds share.</summary>
    public static PersistentData GetPersistentData() => Settings.UniversalSettings.Data;

    protected override void DoInitBind()
    {
        base.DoInitBind();
        for (int i = 0; i < worlds.Count; i++) worlds[i].Index = i;
    }

    protected override void DoWakeUp()
    {
        base.DoWakeUp();
        Logger.Log<Universe>("Bootstrapping...");
        worldValueTrigger?.Setup();
        Listen(GameplayVariables.Instance.OnActiveWorldChanged, OnWorldSwitched.Invoke);
    }

    protected override void DoResume()
    {
        base.DoResume();
        ValueChanged?.Invoke(0, 1);
    }
}
