using KZRA.Core.CallbackLists;
using OstrelExtra.Composition;

namespace Varrow;

/// <summary>Met when all its comparisons are.</summary>
public sealed class ScriptableCondition : BoolCSO, ICondition
{
    public List<ValueCondition> conditions = [];

    [Reset] private bool? _meets;

    /// <summary>Raised when the whole condition changes, and also when a single comparison becomes met.</summary>
    public CallbackList Changed { get; set; } = new();

    public bool Meets
    {
        get
        {
            if (_meets == null) TryRefresh(null);
            return _meets!.Value;
        }
    }

    public override bool Value => Meets;

    /// <summary>The description of the first comparison that is not met.</summary>
    public string? Description => conditions.Find(static condition => !condition.Meets())?.Description;

    public void Listen(Action listener, bool listen)
    {
        if (listen) Changed += listener;
        else Changed -= listener;
    }

    // The condition watches for as long as the game runs.
    void ICondition.Setup() { }

    void ICondition.TearDown() { }

    protected override void DoBegin()
    {
        base.DoBegin();
        _meets = null;
        foreach (ValueCondition condition in conditions)
        {
            condition.Setup();
            Listen(condition.Changed, TryRefresh);
        }
    }

    protected override void DoResume()
    {
        base.DoResume();
        TryRefresh(null);
    }

    protected override void DoStop()
    {
        base.DoStop();
        foreach (ValueCondition condition in conditions) condition.TearDown();
    }

    private void TryRefresh(ValueCondition? changed)
    {
        bool meets = conditions.TrueForAll(static condition => condition.Meets());
        if (meets == _meets && changed?.Meets() != true) return;
        _meets = meets;
        Changed.Invoke();
        InvokeValueChanged();
    }
}
