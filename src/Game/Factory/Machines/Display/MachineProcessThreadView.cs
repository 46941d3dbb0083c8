using Brackwen.MachineFeatureV2.CustomTimeline;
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

    /// <summary>What begins and ends on the way.</summary>
    public List<TimelineSegment> segments = [];

    public MachinePackageCustomizerBase? customizer;

    public DesignerEvent<bool>? onHasPackageChanged;

    /// <summary>The product finds no room, and then it does.</summary>
    public DesignerEvent? onPausedOutputBegin, onPausedForOutputEnd;

    private SuppliedView? _package;

    protected override void Follow(MachineProcessThread data)
    {
        Listen(data.OnNormalizedTimeChanged, OnTimeChanged);
        Listen(data.OnWorkingPackageChanged, ShowPackage);
        Listen(data.OnProduced, OnProduced);
        Listen(data.OnIsWaitingForOutputChanged, OnRoomChanged);
        EndWith(() =>
        {
            data.SetVisible(false);
            RemovePackage();
        });
        data.SetVisible(true);
        ShowPackage();
    }

    private void OnProduced(MachineProcessThread thread, IPackage2 product) => PackageSights.Leave(product, carrier);

    private void OnRoomChanged(MachineProcessThread thread) => (thread.IsPausedForOutput ? onPausedOutputBegin : onPausedForOutputEnd)?.Invoke();

    private void OnTimeChanged(MachineProcessThread thread, bool isReset)
    {
        if (thread.WorkingPackage != null) Move();
    }

    private void ShowPackage()
    {
        RemovePackage();
        ProgressPackage2? package = Data!.WorkingPackage;
        onHasPackageChanged?.Invoke(package != null);
        if (package == null) return;
        Move();
        if (package.GetModel() is { } model)
            _package = new(model, carrier, resetTransform: true, usePooling: true, shown => customizer?.ApplyCustomize(shown));
    }

    private void RemovePackage()
    {
        _package?.Dispose();
        _package = null;
        TimelineSegment.End(segments);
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
        TimelineSegment.Show(segments, Data.NormalizedTime);
    }
}

/// <summary>How a machine works on wood, where there is more than one way.</summary>
public abstract class MachinePackageCustomizerBase : AuthoredAsset
{
    public abstract void ApplyCustomize(View package);
}
