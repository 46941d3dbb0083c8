using Engine;
using KZRA.Core.CallbackLists;
using OstrelExtra.Composition;
using Varrow;

/// <summary>Something more that a mission does.</summary>
public abstract class Mission2Extra : Mission2Part;

/// <summary>What keeps the player from getting on with a mission while a condition holds, such as a full store.</summary>
public sealed class Mission2Obstacle : Mission2Extra
{
    [Needed] public BoolCSO condition = null!;
    [LocaleKey] public string locale = "";

    /// <summary>Null while nothing is in the way.</summary>
    public string? Text => condition.Value ? T._(locale) : null;
}

/// <summary>Counts something of a mission for ever.</summary>
public abstract class AMission2CountExtra : Mission2Extra
{
    [field: Saved("CompletedCount")] public int CompletedCount { get; private set; }

    public void SetCompletedCount(int count)
    {
        CompletedCount = count;
        OnCountChanged();
    }

    protected abstract void OnCountChanged();
}

/// <summary>How often the mission was completed. Conditions can ask for it.</summary>
public sealed class Mission2ExtraCompleteCount : AMission2CountExtra, IValueTrigger
{
    private static readonly string[] Categories = ["CompletedCount"];

    public CallbackList<Mission2ExtraCompleteCount> OnCompleteCountChanged { get; set; } = new();

    public event Action<int, double>? ValueChanged;

    IReadOnlyList<string> IValueTrigger.CategoryNames => Categories;

    double IValueTrigger.GetValue(int category) => CompletedCount;

    string IValueTrigger.GetDescription(int category, double value) => $"CompletedCount {CompletedCount}";

    protected override void OnCountChanged()
    {
        OnCompleteCountChanged.Invoke(this);
        ValueChanged?.Invoke(0, CompletedCount);
    }
}

/// <summary>Lets a mission be done several times in a row.</summary>
public sealed class Mission2ExtraRepetition : AMission2CountExtra
{
    public int maxCompleteCount = 1;

    public CallbackList<Mission2ExtraRepetition> OnCompleteCountChanged { get; set; } = new();

    public int MaxCompleteCount => maxCompleteCount;

    protected override void OnCountChanged() => OnCompleteCountChanged.Invoke(this);
}

/// <summary>Completes the mission when a condition holds, such as one that makes it pointless.</summary>
public sealed class Mission2ExtraCompletor : Mission2Extra
{
    [Needed] public BoolCSO completeCondition = null!;

    protected override void DoResume()
    {
        base.DoResume();
        Listen(completeCondition, TryCompleteAll);
        Listen(Mission.OnDataListChanged, TryCompleteAll);
        TryCompleteAll();
    }

    private void TryCompleteAll()
    {
        if (completeCondition.Value) Mission.CompleteAll();
    }
}
