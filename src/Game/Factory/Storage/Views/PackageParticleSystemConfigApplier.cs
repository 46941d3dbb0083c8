using Engine;

namespace Brackwen.PackageFeature;

/// <summary>Gives chips and dust below it the colours of what is being worked on.</summary>
public sealed class PackageParticleSystemConfigApplier : SceneComponent
{
    /// <summary>Wood with fewer than two colours of its own changes nothing.</summary>
    public void ApplyConfig(IPackage2 package)
    {
        if (package.GetPackageVisual() is not { ExtraColors: [Color one, Color other, ..] }) return;
        foreach (ParticleEffect dust in Object.GetAllInChildren<ParticleEffect>(includeInactive: true)) (dust.StartColor, dust.OtherStartColor) = (one, other);
    }
}
