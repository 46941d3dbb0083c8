using KZRA.Core.MVC;
using KZRA.Supports.AssetSupply;

namespace Brackwen.ForestFeature;

public sealed class Forest2GroupView : View<Forest2Group>
{
    public IReadOnlyList<Forest2>? Forests => Data?.ForestDatas;
}

public sealed class Forest2VisualConfigView_SpawnFence : View<Forest2VisualConfig>
{
    protected override void Follow(Forest2VisualConfig data) =>
        EndWith(new SuppliedView(new(data, data.fenceSupply), Transform, resetTransform: true).Dispose);
}
