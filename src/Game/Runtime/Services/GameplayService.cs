using Engine;

namespace Brackwen;

[DeclaredOnly]
public sealed class GameplayService : AuthoredAsset;
