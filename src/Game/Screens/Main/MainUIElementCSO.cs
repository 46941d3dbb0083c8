using Engine;
using GameFrameworkV1;
using Varrow.Idle;

/// <summary>Something on the main screen.</summary>
[DeclaredOnly]
public sealed class MainUIElementCSO : AssetContentSaveless
{
    public bool ShouldShowInWorld(World world) => false;
}
