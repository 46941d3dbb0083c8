/*
 * Passes one capacity from a set of parameters on to several capacity values, and tells listeners
 * when that was done. DoBegin activates the parameters, follows their capacity and shares it a
 * first time. Later capacity changes and DoAfterRedata lead through the same Refresh.
 */
using GameFrameworkV1;
using KZRA.Core.CallbackLists;
using OstrelExtra.Composition;
using Varrow.Idle;

namespace Brackwen.StorageFeature;

public interface IMultiStorage2CapacityModifier
{
    StorageCapModParameters? Parameters { get; }
    CallbackList<IMultiStorage2CapacityModifier> OnModifierChanged { get; set; }
}

/// <summary>Shares the capacity that a bundle of parameters tells among several storages.</summary>
public sealed class MultiStorage2CapacityModifier_Supervisor : AssetContentSaveless, IMultiStorage2CapacityModifier
{
    public float multiplyOf = 5;
    public List<VariableDoubleCSO> capacityCSOs = [];
    public StorageCapModParameters? parameters;

    public CallbackList<IMultiStorage2CapacityModifier> OnModifierChanged { get; set; } = new();

    public StorageCapModParameters? Parameters => parameters;

    protected override void DoBegin()
    {
        base.DoBegin();
        // Without parameters nothing is activated, followed or shared here.
        if (Parameters is not { } bundle) return;
        bundle.Activate(true);
        Listen(bundle.Capacity, Refresh);
        Refresh();
    }

    protected override void DoAfterRedata()
    {
        base.DoAfterRedata();
        Refresh();
    }

    private void Refresh()
    {
        // Missing parameters are passed on as -1, which is no real capacity.
        capacityCSOs.ShareInSteps(Parameters?.Capacity.Value ?? -1, multiplyOf);
        // Comes after the sharing, so that listeners find the new capacities in place.
        OnModifierChanged.Invoke(this);
    }
}
