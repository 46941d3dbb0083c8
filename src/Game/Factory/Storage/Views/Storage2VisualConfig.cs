using Engine;
using GameFrameworkV1;

namespace Brackwen.StorageFeature;

/// <summary>How a storage looks.</summary>
[DeclaredOnly]
public sealed class Storage2VisualConfig : AssetContentSaveless;
