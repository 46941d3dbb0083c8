using Engine;

namespace OstrelExtra;

/// <summary>Lets code find a component by its label while it is enabled. The one that came last answers.</summary>
public sealed class StaticMappedMono : SceneComponent
{
    [RunState] private static readonly HashSet<StaticMappedMono> AllMonos = [];

    /// <summary>The registered ones of each label, the latest last.</summary>
    [RunState] private static readonly Dictionary<string, List<StaticMappedMono>> Dict = [];

    /// <summary>Can be found while disabled too.</summary>
    public bool registerInactive;

    [field: Authored] public string Label
    {
        get;
        set
        {
            if (field == value) return;
            bool wasRegistered = IsRegistered;
            if (wasRegistered) Unregister();
            field = value;
            if (wasRegistered) Register();
        }
    } = "";

    public bool IsRegistered => AllMonos.Contains(this);

    public static IReadOnlyList<StaticMappedMono>? SearchAll(string label) => Dict.GetValueOrDefault(label);

    public static StaticMappedMono? Search(string label) =>
        Dict.TryGetValue(label, out List<StaticMappedMono>? monos) && monos.Count > 0 ? monos[^1] : null;

    /// <summary>Makes it the latest of its label.</summary>
    public void Register()
    {
        AllMonos.Add(this);
        if (!Dict.TryGetValue(Label, out List<StaticMappedMono>? monos)) Dict[Label] = monos = [];
        monos.Remove(this);
        monos.Add(this);
    }

    public void Unregister()
    {
        AllMonos.Remove(this);
        if (Dict.TryGetValue(Label, out List<StaticMappedMono>? monos)) monos.Remove(this);
    }

    public bool IsLabel(string? s) => Label == s;

    protected override void OnCreated()
    {
        if (registerInactive) Register();
    }

    protected override void OnEnabled() => Register();

    protected override void OnDisabled()
    {
        if (!registerInactive) Unregister();
    }

    protected override void OnDestroyed() => Unregister();
}
