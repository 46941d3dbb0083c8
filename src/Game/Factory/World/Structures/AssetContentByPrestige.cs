using GameFrameworkV1;

namespace Brackwen.FactoryZoneFeature;

/// <summary>A content that changes with the factory level of its world.</summary>
public abstract class AssetContentByPrestige : AssetContentSaveless
{
    protected override void DoBegin()
    {
        base.DoBegin();
        Follow();
    }

    protected override void DoBeforeRedata()
    {
        base.DoBeforeRedata();
        World?.OnPrestiged -= OnPrestiged;
    }

    protected override void DoAfterRedata()
    {
        base.DoAfterRedata();
        Follow();
    }

    protected override void DoStop()
    {
        base.DoStop();
        World?.OnPrestiged -= OnPrestiged;
    }

    protected abstract void Refresh(int prestigeIndex);

    private void Follow()
    {
        World?.OnPrestiged += OnPrestiged;
        OnPrestiged();
    }

    private void OnPrestiged() => Refresh(World?.PrestigeIndex ?? 0);
}
