using Engine;
using GameFrameworkV1;

namespace Brackwen.PrestigeFeature;

[DeclaredOnly]
public sealed class PrestigeVisualConfig : AssetContentSaveless
{
    public string Title => "";

    public string Desc => "";
}
