using KZRA.Core.CallbackLists;
using OstrelExtra.Composition;

namespace Varrow;

/// <summary>Met when all its comparisons are.</summary>
public sealed class ScriptableCondition : BoolCSO, ICondition
{
    public List<ValueCondition> conditions = [];

    [Reset] private bool? _meets;

    /// <summary>Also comes when one comparison changes and is met, whatever the others say.</summary>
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

    /// <summary>That of the first comparison which is not met.</summary>
    public string? Description => conditions.Find(static condition => !condition.Meets())?.Description;

    public void Listen(Action listener, bool listen)
    {
        if (listen) Changed += listener;
        else Changed -= listener;
    }

    // It watches for as long as the game runs.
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
