using Brackwen;
using Engine;

namespace OstrelExtra.Composition;

/// <summary>How much of something the player has.</summary>
public sealed class ResourceAmountCSO : DoubleCSO
{
    [Needed] public AssetResource_Abstract resource = null!;

    public override double Value => resource.Amount.Value;

    protected override IEnumerable<IReactive?> LiveSources => [resource.Amount];
}
