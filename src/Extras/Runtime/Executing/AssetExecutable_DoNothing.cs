namespace Brackwen.ExecutingFeature;

/// <summary>Does nothing itself, but tells that it was executed: screens and others follow that.</summary>
public sealed class AssetExecutable_DoNothing : AbstractAssetExecutable
{
    protected override void DoExecute() { }
}
