using Brackwen.PackageFeature;
using Engine;
using KZRA.Core.MVC;
using KZRA.Supports.AssetSupply;

namespace Brackwen.MachineFeatureV2;

/// <summary>Shows how packages come into a machine.</summary>
public sealed class MachineInputPackageBrokerView : View<MachineInputPackageBroker>
{
    [Needed] public Transform carrier = null!;
    public Vector3 start, end;

    /// <summary>Between packages that come together.</summary>
    public Vector3 step;

    public DesignerEvent? onStartRunning, onDropPackages, onIdle;

    private readonly List<SuppliedView> _packages = [];

    protected override void Follow(MachineInputPackageBroker data)
    {
        Listen(data.OnPackagesChanged, ShowPackages);
        Listen(data.OnNormalizedTimeChanged, Move);
        Listen(data.OnIsRunningChanged, OnRunningChanged);
        Listen(data.OnDropPackages, () => onDropPackages?.Invoke());
        EndWith(RemovePackages);
        ShowPackages();
    }

    private void OnRunningChanged(MachineInputPackageBroker broker) => (broker.IsRunning ? onStartRunning : onIdle)?.Invoke();

    private void ShowPackages()
    {
        RemovePackages();
        Move();
        foreach (ProgressPackage2 package in Data!.Packages)
        {
            if (package.GetModel() is not { } model) continue;
            Vector3 place = step * _packages.Count;
            _packages.Add(new(model, carrier, resetTransform: true, usePooling: true, shown => shown.Transform.LocalPosition = place));
        }
    }

    private void Move() => carrier.LocalPosition = Vector3.Lerp(start, end, Data!.NormalizedTime);

    private void RemovePackages()
    {
        foreach (SuppliedView package in _packages) package.Dispose();
        _packages.Clear();
    }
}
