using GameFrameworkV1;

namespace Varrow.Idle;

/// <summary>The boosts of a world.</summary>
public sealed class PowerUpManager : AssetContentSaveless
{
    public PowerUp? powerUpGold;
    public PowerUp? powerUpSpeed;
    public PowerUp? powerUpPower;
    public PowerUp? powerUpCost;
    public PowerUpFlashSales? powerUpFlashSales;
    public PowerUp? adFree;
    public PowerUp? powerUpVillageCoin;

    private readonly List<(PowerUp PowerUp, double Remaining)> _paused = [];
    private PowerUp[]? _powerUps;

    [PropertyIdentifier] public PowerUp? VideoGold => powerUpGold;

    [PropertyIdentifier] public PowerUp? VideoSpeed => powerUpSpeed;

    /// <summary>Raises what the machines produce.</summary>
    [PropertyIdentifier] public PowerUp? VideoPower => powerUpPower;

    [PropertyIdentifier] public PowerUp? CostReducer => powerUpCost;

    [PropertyIdentifier] public PowerUpFlashSales? VideoFlashSales => powerUpFlashSales;

    [PropertyIdentifier] public PowerUp? AdFree => adFree;

    [PropertyIdentifier] public PowerUp? VillageCoin => powerUpVillageCoin;

    /// <summary>All power-ups that this world has.</summary>
    public IReadOnlyList<PowerUp> PowerUps => _powerUps ??=
    [
        .. new[] { VideoGold, VideoSpeed, VideoPower, CostReducer, VideoFlashSales, AdFree, VillageCoin }.OfType<PowerUp>(),
    ];

    protected override void DoBegin()
    {
        base.DoBegin();
        Listen(World.OnPrestiged, OnPrestiged);
        Listen(Mediation.AdShown, OnAdShown);
        Listen(Mediation.AdDismissed, OnAdDismissed);
    }

    private void OnPrestiged()
    {
        foreach (PowerUp powerUp in PowerUps)
            if (powerUp.Activated && powerUp != powerUpGold && powerUp != adFree && powerUp != powerUpVillageCoin) powerUp.Deactivate();
    }

    /// <summary>The time that an advertisement takes is not taken from the boosts.</summary>
    private void OnAdShown(Mediation.AdType type)
    {
        _paused.Clear();
        foreach (PowerUp powerUp in PowerUps)
            if (powerUp.Activated) _paused.Add((powerUp, powerUp.Remaining));
    }

    private void OnAdDismissed(Mediation.AdType type)
    {
        foreach ((PowerUp powerUp, double remaining) in _paused) powerUp.EnsureRemaining(remaining);
        _paused.Clear();
    }
}
