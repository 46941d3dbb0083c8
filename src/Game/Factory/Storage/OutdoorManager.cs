using Brackwen.ForestFeature;
using Brackwen.ForestWorkerFeature;
using Engine;
using GameFrameworkV1;

/// <summary>The yard and the forest of a factory, for those who know no more of them.</summary>
[DeclaredOnly]
public sealed class OutdoorManager : AssetContent
{
    public Forest2Group? forestGroupData;
    public Forest2Group? ForestGroupData => forestGroupData;

    public ForestWorker2Group_Chopper? chopperGroupData;
    public ForestWorker2Group_Chopper? ChopperGroupData => chopperGroupData;

    public ForestWorker2Group_Planter? planterGroupData;
    public ForestWorker2Group_Planter? PlanterGroupData => planterGroupData;
}
