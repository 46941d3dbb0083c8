using Engine;
using GameFrameworkV1;
using Varrow.Idle;

namespace Brackwen.ForestFeature;

/// <summary>The forests of a world, in the order in which the player sees them.</summary>
public sealed class Forest2Group : AssetContentSaveless
{
    public List<Forest2> forestDatas = [];
    [Needed] public ForestGroupParameters parameters = null!;

    public IReadOnlyList<Forest2> ForestDatas => forestDatas;

    public ForestGroupParameters Parameters => parameters;

    protected override void DoInitBind()
    {
        base.DoInitBind();
        parameters.Prefix(parameters.Name, propertyOnly: false);
        for (int i = 0; i < forestDatas.Count; i++) (forestDatas[i].Group, forestDatas[i].Index) = (this, i);
    }

    protected override void DoWakeUp()
    {
        base.DoWakeUp();
        parameters.ExternalRequestSetup();
    }

    protected override void DoBegin()
    {
        base.DoBegin();
        parameters.Activate(true);
    }
}

/// <summary>Nothing yet that holds for all forests.</summary>
public sealed class ForestGroupParameters : Parameters;

/// <summary>Published by a forest, so that others can act on them. Averages are over the trees that are fully grown.</summary>
public sealed class ForestParameters : Parameters
{
    public ForestParameters()
    {
        AverageTreeHp = Number("AverageTreeHp");
        SelectedTreeKindHp = Number("SelectedTreeKindHp");
        AverageChopGold = Number("AverageChopGold");
        SelectedTreeKindChopGold = Number("SelectedTreeKindChopGold");
        AverageLogValue = Number("AverageLogValue");
        SelectedTreeKindLogValue = Number("SelectedTreeKindLogValue");
    }

    public IParameter AverageTreeHp { get; }

    public IParameter SelectedTreeKindHp { get; }

    public IParameter AverageChopGold { get; }

    public IParameter SelectedTreeKindChopGold { get; }

    public IParameter AverageLogValue { get; }

    public IParameter SelectedTreeKindLogValue { get; }
}
