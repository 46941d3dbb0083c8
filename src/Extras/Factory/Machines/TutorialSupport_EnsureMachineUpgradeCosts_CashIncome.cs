using Brackwen.MachineFeatureV2;
using Engine;
using GameFrameworkV1;

/// <summary>Gives the player what is missing for the upgrade that a lesson asks for.</summary>
public sealed class TutorialSupport_EnsureMachineUpgradeCosts_CashIncome : AssetContentSaveless
{
    [Needed] public MachineDataCSO targetMachine = null!;
    [Needed] public TutorialPhase tutPhase = null!;

    protected override void DoBegin()
    {
        base.DoBegin();
        Listen(tutPhase.OnShow, EnsureCosts);
        Listen(targetMachine.UpgradeModule.OnUpgraded, OnUpgraded);
    }

    private void OnUpgraded()
    {
        if (tutPhase is { IsShowing: true, IsCompleted: false }) EnsureCosts();
    }

    private void EnsureCosts()
    {
        foreach (IResourceSpendable cost in targetMachine.UpgradeModule.CashIncomeUpgradable.UpgradeCosts.OfType<IResourceSpendable>())
            if (cost.Resource is ICurrency currency && cost.SpendAmount.Value > currency.Amount.Value)
                currency.AddAmount(cost.SpendAmount.Value - currency.Amount.Value);
    }
}
