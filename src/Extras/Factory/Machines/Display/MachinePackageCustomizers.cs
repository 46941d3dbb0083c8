using Brackwen.PackageFeature;
using KZRA.Core.MVC;

namespace Brackwen.MachineFeatureV2;

public sealed class MachinePackageCustomizer_Canting : MachinePackageCustomizerBase
{
    public SquareMillingLog.CantingMode cantingMode;

    public override void ApplyCustomize(View package) => (package as SquareMillingLog)?.SetCantingMode(cantingMode);
}

public sealed class MachinePackageCustomizer_Debarking : MachinePackageCustomizerBase
{
    public PeelingLog.BlendMode blendMode;

    public override void ApplyCustomize(View package) => (package as PeelingLog)?.SetBlendindMode(blendMode);
}
