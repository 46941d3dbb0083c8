using Engine;
using GameFrameworkV1;
using OstrelExtra.Composition;
using Varrow.Idle;

/// <summary>The village beside the factory.</summary>
[DeclaredOnly]
public sealed class VillageManager : AssetContent
{
    /// <summary>On which the player looks; from 0.</summary>
    public int CurrentIslandIndex => 0;

    public IReadOnlyList<Village.Island.Island> Islands => [];

    public void OnApplicationPaused() { }
}

/// <summary>A look of the village's statue.</summary>
[DeclaredOnly]
public sealed class VillageStatueVisual : ComposedSO, IRewardTarget
{
    public bool IsAcquired => false;

    public void SetAcquired(bool isAcquired) { }

    void IRewardTarget.Give(World? world, in GivingRewardData giving, GivenRewardData given)
    {
        if (IsAcquired) given.AddItemConversion(ItemConversion.Pay(ItemConversion.FromVillageStatue(this), "acquired_village_statue"));
        else SetAcquired(true);
    }
}
