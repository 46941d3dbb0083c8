using Brackwen.MachineFeatureV2;
using OstrelExtra.Composition;

namespace BrackwenTreeSystem;

/// <summary>Which kind of tree makes which machine earn more, and by which of its properties.</summary>
public sealed class TreeLinkage : ComposedSO
{
    private readonly List<Link> _links = [];

    public TreeSystem? TreeSystem => Parent as TreeSystem;

    public IMachineData_2025? GetMachineRelatedToTreeKind(TreeKind kind) => Find(link => link.Kind == kind)?.Machine;

    public TreeKind? GetTreeKindRelatedToMachine(IMachineData_2025 machine) => Find(link => link.Machine == machine)?.Kind;

    public IMachineData_2025? GetMachineRelatedToTreeKindProp(PropCSO prop) => Find(link => link.Prop == prop)?.Machine;

    public PropCSO? GetTreeKindPropRelatedToMachine(IMachineData_2025 machine) => Find(link => link.Machine == machine)?.Prop;

    public void TryInitLinkages()
    {
        if (_links.Count == 0) InitLinkages();
    }

    public void InitLinkages()
    {
        ClearLinkages();
        foreach (TreeKind kind in TreeSystem?.TreeKinds ?? [])
            if (LinkOf(kind) is { } link) _links.Add(link);
    }

    public void ClearLinkages() => _links.Clear();

    protected override void OnParentSet() => AssertParentType<TreeSystem>(out _);

    protected override void DoWakeUp()
    {
        base.DoWakeUp();
        ClearLinkages();
    }

    protected override void DoBegin()
    {
        base.DoBegin();
        TryInitLinkages();
    }

    /// <summary>By the first property that leads to a machine.</summary>
    private static Link? LinkOf(TreeKind kind)
    {
        foreach (PropCSO prop in kind.Props.Props)
            if (prop.GetChild<MachineIncomeParam>()?.Machine is { } machine) return new(kind, prop, machine);
        return null;
    }

    /// <summary>If two kinds name the same machine, the later one counts.</summary>
    private Link? Find(Predicate<Link> fits)
    {
        TryInitLinkages();
        return _links.FindLast(fits);
    }

    private sealed record Link(TreeKind Kind, PropCSO Prop, IMachineData_2025 Machine);
}
