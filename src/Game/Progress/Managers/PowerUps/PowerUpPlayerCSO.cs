using Engine;
using OstrelExtra.Composition;

namespace PowerUp_2024;

/// <summary>Lets the time of a boost run out.</summary>
[DeclaredOnly]
public sealed class PowerUpPlayerCSO : ComposedSO
{
    public BoolCSO? IsPlayingCSO => null;

    public bool IsPlaying => false;
}
