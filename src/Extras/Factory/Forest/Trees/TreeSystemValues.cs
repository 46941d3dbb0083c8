using OstrelExtra.Composition;

namespace BrackwenTreeSystem;

/// <summary>Calls while a card waits for any kind.</summary>
public sealed class TreeSystemNotiCSO : NotiGroupCSO
{
    public TreeSystem? TreeSystem => Parent as TreeSystem;

    protected override void OnParentSet() => AssertParentType<TreeSystem>(out _);

    protected override void DoBegin()
    {
        base.DoBegin();
        IsBatching = true;
        foreach (TreeKind kind in TreeSystem?.TreeKinds ?? [])
            if (kind.Leveling != null) AddNoti(kind.Leveling.Noti);
        IsBatching = false;
    }
}

/// <summary>What a log is worth on average, over the kinds that the player has unlocked.</summary>
public sealed class TreeSystemAvgLogValue : AGameStateDoubleCSO
{
    public TreeSystem? TreeSystem => Parent as TreeSystem;

    protected override IEnumerable<ValueCSO?> Sources => Kinds.SelectMany(static kind => new ValueCSO?[] { kind.Unlocked, kind.Props.LogValueProp });

    private IReadOnlyList<TreeKind> Kinds => TreeSystem?.TreeKinds ?? [];

    protected override void OnParentSet() => AssertParentType<TreeSystem>(out _);

    protected override double DoCalculateCurrentValue() =>
        Kinds.Where(static kind => kind.Unlocked.Meets).Select(static kind => kind.Props.LogValueProp.Value).DefaultIfEmpty().Average();
}
