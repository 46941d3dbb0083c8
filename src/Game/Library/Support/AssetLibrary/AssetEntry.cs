using Engine;

namespace Qxv.AssetManager;

/// <summary>One asset of the library.</summary>
[DeclaredOnly]
public sealed class AssetEntry;
