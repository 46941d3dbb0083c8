using GameFrameworkV1;

namespace Brackwen.FactoryZoneFeature;

/// <summary>A content that changes with the factory level of its world.</summary>
public abstract class AssetContentByPrestige : AssetContentSaveless
{
    protected override void DoResume()
    {
        base.DoResume();
        Listen(World.OnPrestiged, OnPrestiged);
        OnPrestiged();
    }

    protected abstract void Refresh(int prestigeIndex);

    private void OnPrestiged() => Refresh(World.PrestigeIndex);
}
