/*
 * Runs a package broker without its machine and shows it in a view. Begin creates the broker, and
 * from then on each update advances it and attaches all goods anew whenever it stands still.
 */
using Brackwen.PackageFeature;
using Engine;
using Varrow.Idle;

namespace Brackwen.MachineFeatureV2;

/// <summary>Brings goods into a machine that isn't there, again and again.</summary>
public sealed class WayInBench : SceneComponent
{
    [Needed] public World world = null!;
    [Needed] public MachineInputPackageBrokerView view = null!;

    public MachineInputPackageBrokerConfig config = new();

    /// <summary>What comes, all in one run.</summary>
    public List<string> goods = [];
    public float seconds = 2;

    private MachineInputPackageBroker? _broker;

    public void Begin()
    {
        _broker = new(config);
        _broker.SetDuration(seconds);
        view.Setup(_broker);
    }

    protected override void OnUpdate()
    {
        // Nothing happens until Begin was called.
        if (_broker == null) return;
        _broker.Update(FrameTime.Step);
        // Checked after the update, so a run that ends in this frame is followed by the next
        // without a pause.
        if (_broker.IsRunning) return;
        foreach (string key in goods) _broker.AttachPackage(PackageFactory.Create<ProgressPackage2>(world.Context, new(key, null)));
    }
}
