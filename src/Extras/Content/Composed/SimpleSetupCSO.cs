namespace OstrelExtra.Composition;

/// <summary>Sets assets up that are no contents themselves, and tears them down. Where it does both, it tears down first.</summary>
public sealed class SimpleSetupCSO : ComposedSO
{
    public Locations setupAt = Locations.Begin;
    public Locations tearDownAt = Locations.Shutdown;
    public ISimpleSetup[] setupTargets = [];

    /// <summary>Steps in the life of contents.</summary>
    [Flags]
    public enum Locations
    {
        WakeUp = 1,
        Begin = 2,
        BeforeRedata = 4,
        AfterRedata = 8,
        Shutdown = 16,
    }

    protected override void DoWakeUp()
    {
        base.DoWakeUp();
        Pass(Locations.WakeUp);
    }

    protected override void DoBegin()
    {
        base.DoBegin();
        Pass(Locations.Begin);
    }

    protected override void DoBeforeRedata()
    {
        base.DoBeforeRedata();
        Pass(Locations.BeforeRedata);
    }

    protected override void DoAfterRedata()
    {
        base.DoAfterRedata();
        Pass(Locations.AfterRedata);
    }

    protected override void DoShutdown()
    {
        base.DoShutdown();
        Pass(Locations.Shutdown);
    }

    private void Pass(Locations here)
    {
        if (tearDownAt.HasFlag(here))
            foreach (ISimpleSetup target in setupTargets) target.TearDown();
        if (setupAt.HasFlag(here))
            foreach (ISimpleSetup target in setupTargets) target.Setup();
    }
}
