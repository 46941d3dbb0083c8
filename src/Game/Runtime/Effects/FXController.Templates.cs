using Engine;
using Qxv.AssetManager;
using Varrow.Idle;

public sealed partial class FXController
{
    // What is earned. A BigTextSetter on or below an effect shows how much.

    /// <summary>Each world has cash of its own, so the library picks the effect.</summary>
    public AssetSelector cashFX = new();
    public ParticleEffect? diamondFX;
    public ParticleEffect? bizPointFX;
    public ParticleEffect? villageCoinFX;
    public ParticleEffect? easterEggFX;
    public ParticleEffect? halloweenCandyFX;
    public ParticleEffect? halloweenPumpkinFX;
    public ParticleEffect? snowflakeFX;

    // What gets better.

    public ParticleEffect? humanUpgradeFX;
    public ParticleEffect? machineUpgradeFX;
    public ParticleEffect? machineEvolveFX;
    public ParticleEffect? forkliftUpgradeFX;
    public ParticleEffect? forestTruckUpgradeFX;
    public ParticleEffect? genericUpgradeFX;
    public ParticleEffect? villageBuildingUpgradeFX;

    private ParticleEffect? CashFX => cashFX.Entry?.GetRuntimeAsset<ParticleEffect>();

    private IEnumerable<ParticleEffect?> AllFX =>
    [
        CashFX, diamondFX, bizPointFX, villageCoinFX, easterEggFX, halloweenCandyFX, halloweenPumpkinFX, snowflakeFX,
        humanUpgradeFX, machineUpgradeFX, machineEvolveFX, forkliftUpgradeFX, forestTruckUpgradeFX, genericUpgradeFX,
        villageBuildingUpgradeFX,
    ];

    private ParticleEffect? TemplateOf(Currency c) => c switch
    {
        Currency.Gold => CashFX,
        Currency.Diamond => diamondFX,
        Currency.BizPoint => bizPointFX,
        Currency.VillageCoin => villageCoinFX,
        Currency.EasterEgg_Old or Currency.EasterEgg_2023 => easterEggFX,
        Currency.HalloweenCandy => halloweenCandyFX,
        Currency.HalloweenPumpkin => halloweenPumpkinFX,
        Currency.XmasSnowflake or Currency.Xmas2023Token or Currency.Xmas2024Snowflake => snowflakeFX,
        Currency.Reputation or Currency.None => null,
        _ => throw new ArgumentOutOfRangeException(nameof(c), c, null),
    };
}
