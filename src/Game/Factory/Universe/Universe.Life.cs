namespace Varrow.Idle;

// What the universe saves and when it does what.
public sealed partial class Universe : IValueTrigger
{
    private static readonly string[] Categories = ["world_init"];

    /// <summary>The worlds are there.</summary>
    public event Action<int, double>? ValueChanged;

    IReadOnlyList<string> IValueTrigger.CategoryNames => Categories;

    /// <summary>How often each product was granted.</summary>
    public Dictionary<string, int> ProcessedProducts { get; } = [];

    public Dictionary<string, double> Compensations { get; } = [];

    /// <summary>What else there is to remember of a player.</summary>
    public Dictionary<string, string> Misc { get; } = [];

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

    protected override void DoReset()
    {
        base.DoReset();
        Forget();
    }

    protected override void DoWakeUp()
    {
        base.DoWakeUp();
        Logger.Log<Universe>("Bootstrapping...");
        worldValueTrigger?.Setup();
        Listen(GameplayVariables.Instance.OnActiveWorldChanged, OnActiveWorldChanged);
    }

    protected override void DoResume()
    {
        base.DoResume();
        ValueChanged?.Invoke(0, 1);
    }

    protected override void DoSave(PersistentData data)
    {
        data.Set(nameof(ProcessedProducts), new Dictionary<string, int>(ProcessedProducts));
        data.Set(nameof(Compensations), new Dictionary<string, double>(Compensations));
        data.Set(nameof(Misc), new Dictionary<string, string>(Misc));
    }

    protected override void DoLoad(PersistentData data)
    {
        Forget();
        Load(data, nameof(ProcessedProducts), ProcessedProducts);
        Load(data, nameof(Compensations), Compensations);
        Load(data, nameof(Misc), Misc);
    }

    private static void Load<T>(PersistentData data, string key, Dictionary<string, T> into)
    {
        foreach ((string name, T value) in data.Get<Dictionary<string, T>?>(key) ?? []) into[name] = value;
    }

    private void Forget()
    {
        ProcessedProducts.Clear();
        Compensations.Clear();
        Misc.Clear();
    }

    private void OnActiveWorldChanged() => OnWorldSwitched.Invoke();
}
