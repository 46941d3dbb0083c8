using Engine;
using OstrelExtra.Composition;

namespace PowerUp_2024;

public enum PowerUpCSOType
{
    Flashsale = 1,
    X2Speed = 10,
    X4Speed = 20,
    X2OrderCoin = 30,
    X4OrderCoin = 40,
}

/// <summary>Help that lasts some minutes. What stands below it says where its time comes from and what it does.</summary>
public class PowerUpCSO : ComposedSO
{
    [Needed] public PowerUpPlayerCSO powerUpPlayer = null!;
    public PowerUpCSOType type;

    public PowerUpPlayerCSO PowerUpPlayer => powerUpPlayer;

    public PowerUpCSOType Type => type;

    protected override bool DoHasPersistentData => false;
}
