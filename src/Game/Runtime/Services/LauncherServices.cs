using Engine;
using GameFrameworkV1;

namespace Brackwen;

/// <summary>The launcher's contents need none yet.</summary>
public sealed class LauncherServices : AuthoredAsset, IServices;
