using Engine;
using OstrelExtra.Composition;

namespace PowerUp_2024;

/// <summary>The clock of a power-up.</summary>
[DeclaredOnly]
public sealed class PowerUpPlayerCSO : ComposedSO
{
    [Needed] public VariableBoolCSO isPlayingCso = null!;

    public VariableBoolCSO IsPlayingCSO => isPlayingCso;

    public bool IsPlaying => isPlayingCso.Value;
}
