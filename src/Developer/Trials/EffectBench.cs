/*
 * Spawns effects at this component's own position through the current FXController, and does
 * nothing while there is none.
 */
using Engine;
using Varrow.Idle;

/// <summary>Lets effects out at its place, without anybody earning anything.</summary>
public sealed class EffectBench : SceneComponent
{
    /// <summary>
    /// The text must name a member of Currency, or Enum.Parse throws.
    /// </summary>
    public void Earn(string currency) =>
        FXController.Current?.SpawnCurrencyFX(Enum.Parse<Currency>(currency), Transform.Position, GameRandom.Range(10f, 20000f), null);

    public void Upgrade(bool human) => FXController.Current?.SpawnUpgradeFX(null, Transform.Position, Vector3.Zero, human);

    public void Evolve() => FXController.Current?.SpawnEvolveFX(null, Transform.Position, Vector3.Zero);
}
