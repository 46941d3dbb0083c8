using Brackwen.MachineFeatureV2;
using OstrelExtra.Composition;

namespace BrackwenTreeSystem;

/// <summary>Which kind of tree makes which machine earn more, and by which of its properties.</summary>
public sealed class TreeLinkage : ComposedSO
{
    private readonly Dictionary<TreeKind, IMachineData_2025> _machinesOfKinds = [];
    private readonly Dictionary<IMachineData_2025, TreeKind> _kindsOfMachines = [];
    private readonly Dictionary<PropCSO, IMachineData_2025> _machinesOfProps = [];
    private readonly Dictionary<IMachineData_2025, PropCSO> _propsOfMachines = [];
    private bool _hasInit;

    public TreeSystem? TreeSystem => Parent as TreeSystem;

    protected override bool DoHasPersistentData => false;

    public IMachineData_2025? GetMachineRelatedToTreeKind(TreeKind kind) => Find(_machinesOfKinds, kind);

    public TreeKind? GetTreeKindRelatedToMachine(IMachineData_2025 machine) => Find(_kindsOfMachines, machine);

    public IMachineData_2025? GetMachineRelatedToTreeKindProp(PropCSO prop) => Find(_machinesOfProps, prop);

    public PropCSO? GetTreeKindPropRelatedToMachine(IMachineData_2025 machine) => Find(_propsOfMachines, machine);

    public void TryInitLinkages()
    {
        if (!_hasInit) InitLinkages();
    }

    public void InitLinkages()
    {
        ClearLinkages();
        foreach (TreeKind kind in TreeSystem?.TreeKinds ?? []) Link(kind);
        _hasInit = _machinesOfKinds.Count > 0;
    }

    public void ClearLinkages()
    {
        _hasInit = false;
        _machinesOfKinds.Clear();
        _kindsOfMachines.Clear();
        _machinesOfProps.Clear();
        _propsOfMachines.Clear();
    }

    protected override void OnParentSet()
    {
        base.OnParentSet();
        AssertParentType<TreeSystem>(out _);
    }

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
    private void Link(TreeKind kind)
    {
        foreach (PropCSO prop in kind.Props?.Props ?? [])
        {
            if (prop.GetChild<MachineIncomeParam>()?.Machine is not { } machine) continue;
            _machinesOfKinds[kind] = _machinesOfProps[prop] = machine;
            _kindsOfMachines[machine] = kind;
            _propsOfMachines[machine] = prop;
            return;
        }
    }

    private TValue? Find<TKey, TValue>(Dictionary<TKey, TValue> links, TKey key) where TKey : class where TValue : class
    {
        TryInitLinkages();
        return links.GetValueOrDefault(key);
    }
}
