using Brackwen.PackageFeature;
using Brackwen.StorageFeature;
using Engine;
using KZRA.Core.MVC;
using KZRA.Supports.AssetSupply;

namespace Brackwen.MachineFeatureV2;

/// <summary>Shows a package on its way through a machine. What comes out goes on from there.</summary>
public sealed class MachineProcessThreadView : View<MachineProcessThread>
{
    [Needed] public Transform carrier = null!;
    public Vector3 start, end;

    /// <summary>What the machine does with the package: the whole clip shows one.</summary>
    public TimelinePlayer? timeline;

    private SuppliedView? _package;

    protected override void Follow(MachineProcessThread data)
    {
        Listen(data.OnNormalizedTimeChanged, OnTimeChanged);
        Listen(data.OnWorkingPackageChanged, ShowPackage);
        Listen(data.OnProduced, OnProduced);
        EndWith(() =>
        {
            data.SetVisible(false);
            RemovePackage();
        });
        data.SetVisible(true);
        ShowPackage();
    }

    private void OnProduced(MachineProcessThread thread, IPackage2 product) => PackageSights.Leave(product, carrier);

    private void OnTimeChanged(MachineProcessThread thread, bool isReset)
    {
        if (thread.WorkingPackage != null) Move();
    }

    private void ShowPackage()
    {
        RemovePackage();
        if (Data!.WorkingPackage is not { } package) return;
        Move();
        if (package.GetModel() is { } model) _package = new(model, carrier, resetTransform: true, usePooling: true);
    }

    private void RemovePackage()
    {
        _package?.Dispose();
        _package = null;
    }

    private void Move()
    {
        carrier.LocalPosition = Vector3.Lerp(start, end, Data!.NormalizedTime);
        if (timeline is { Clip: { } clip })
        {
            timeline.Time = Data.NormalizedTime * clip.Length;
            timeline.Evaluate();
        }
        Data.ShowProgress(Data.NormalizedTime);
    }
}
