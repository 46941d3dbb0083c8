using Engine;

namespace Pellmark.Variant;

/// <summary>Colours, pictures and numbers that take the place of others while it is on.</summary>
[DeclaredOnly]
public sealed class VariantConfig : AuthoredAsset
{
    public void QuickActivate(bool on) { }
}
