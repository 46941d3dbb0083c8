using KZRA.Core.MVC;
using Varrow.Idle;

namespace Varrow;

/// <summary>Gives an upgrade button what it sells.</summary>
public sealed class UpgraderInjector : SimpleInjector<Upgradable, CommonUpgraderView>;
