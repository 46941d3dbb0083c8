using Brackwen.MachineFeatureV2.CustomTimeline;
using Brackwen.PackageFeature;
using KZRA.Core.CallbackLists;

namespace Brackwen.MachineFeatureV2;

/// <summary>What is brought into the machine, rather than being there at once.</summary>
public enum MachineInputBrokerMode
{
    OneRun_OnePackage = 0,
    OneRun_MultiplePackages = 10,

    /// <summary>The first package is brought; the others are there at once.</summary>
    OneRun_OnePackage_AutoOtherPackages = 20,
}

public sealed class MachineInputPackageBrokerConfig
{
    public bool useInputBroker;

    /// <summary>The part of the machine's time that bringing takes.</summary>
    public float durationFraction_OverProcessDuration = 0.1f;

    /// <summary>The part of the way after which the packages are there.</summary>
    public float dropPoint_OnRunningDuration = 0.5f;
    public MachineInputBrokerMode mode = MachineInputBrokerMode.OneRun_OnePackage_AutoOtherPackages;
}

/// <summary>Brings packages into a machine, for all to see.</summary>
public sealed class MachineInputPackageBroker(MachineInputPackageBrokerConfig config)
{
    private readonly List<ProgressPackage2> _packages = [];
    private readonly TimeRunner _timeRunner = new();
    private float _duration;

    /// <summary>Raised with packages that have gone into the machine.</summary>
    public CallbackList<MachineInputPackageBroker, IReadOnlyList<ProgressPackage2>> OnDropPackages { get; set; } = new();
    public CallbackList<MachineInputPackageBroker> OnPackagesChanged { get; set; } = new();
    public CallbackList<MachineInputPackageBroker> OnIsRunningChanged { get; set; } = new();
    public CallbackList<MachineInputPackageBroker> OnNormalizedTimeChanged { get; set; } = new();

    public MachineInputBrokerMode Mode => config.mode;
    public IReadOnlyList<ProgressPackage2> Packages => _packages;
    public bool HasDropped { get; private set; }
    public bool IsRunning => _timeRunner.IsRunning;
    public float NormalizedTime { get; private set; }

    public void SetDuration(float duration)
    {
        _duration = duration;
        if (IsRunning) _timeRunner.SetDuration(duration);
    }

    /// <summary>Brings the package with this run.</summary>
    public void AttachPackage(ProgressPackage2 package)
    {
        _packages.Add(package);
        OnPackagesChanged.Invoke(this);
        if (!IsRunning) Run();
    }

    public void Update(float step)
    {
        if (!IsRunning) return;
        _timeRunner.Update(step);
        SetNormalizedTime(_timeRunner.NormalizedTime);
        if (!HasDropped && NormalizedTime >= config.dropPoint_OnRunningDuration) DropAllPackages();
        if (NormalizedTime >= 1) CancelRun();
    }

    /// <summary>Ends the run, and returns the packages that were not delivered.</summary>
    public ProgressPackage2[] TakeBack()
    {
        CancelRun();
        ProgressPackage2[] taken = [.. _packages];
        _packages.Clear();
        if (taken.Length > 0) OnPackagesChanged.Invoke(this);
        return taken;
    }

    private void CancelRun()
    {
        if (!IsRunning) return;
        _timeRunner.CancelRun();
        SetNormalizedTime(0);
        OnIsRunningChanged.Invoke(this);
    }

    private void DropAllPackages()
    {
        HasDropped = true;
        ProgressPackage2[] dropped = [.. _packages];
        _packages.Clear();
        OnDropPackages.Invoke(this, dropped);
        OnPackagesChanged.Invoke(this);
    }

    private void Run()
    {
        HasDropped = false;
        if (_duration <= 0)
        {
            DropAllPackages();
            return;
        }
        _timeRunner.Run(_duration);
        SetNormalizedTime(0);
        OnIsRunningChanged.Invoke(this);
    }

    private void SetNormalizedTime(float normalizedTime)
    {
        NormalizedTime = normalizedTime;
        OnNormalizedTimeChanged.Invoke(this);
    }
}
