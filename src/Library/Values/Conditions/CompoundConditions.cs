using Engine;
using KZRA.Core.CallbackLists;

namespace Varrow;

/// <summary>Several comparisons as one condition.</summary>
public sealed class CompoundConditions : ICondition
{
    public EvaluationMode mode;
    [Body] public List<ValueCondition> conditions = [];

    private readonly Listening _listening = new();

    public CallbackList Changed { get; set; } = new();

    public enum EvaluationMode
    {
        All = 0,
        Any = 1,
    }

    /// <summary>Since the set-up: everything that is compared has numbers.</summary>
    public bool Valid { get; private set; }

    public bool Meets => mode == EvaluationMode.Any
        ? conditions.Exists(static condition => condition.Meets())
        : conditions.TrueForAll(static condition => condition.Meets());

    public bool MeetsOrEmpty => conditions.Count == 0 || Meets;

    /// <summary>The description of the first comparison that is not met.</summary>
    public string? Description => conditions.Find(static condition => !condition.Meets())?.Description;

    public void Setup()
    {
        TearDown();
        Valid = true;
        foreach (ValueCondition condition in conditions)
        {
            condition.Setup();
            _listening.Begin(condition.TearDown);
            _listening.Begin(condition.Changed, Changed.Invoke);
            if (condition.Valid) continue;
            Valid = false;
            Logger.Error<CompoundConditions>("Invalid sub condition");
        }
    }

    public void TearDown() => _listening.End();

    public void Listen(Action listener, bool listen)
    {
        if (listen) Changed += listener;
        else Changed -= listener;
    }

    public void Log() =>
        Engine.Log.Info(string.Join("\n\t", conditions.Select(static condition => condition.Description).Prepend($"Meets: {Meets}")));
}
