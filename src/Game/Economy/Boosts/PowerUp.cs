using Engine;
using GameFrameworkV1;

namespace Varrow.Idle;

/// <summary>A boost that ends.</summary>
[DeclaredOnly]
public class PowerUp : AssetContent
{
    public event Action<PowerUp>? OnActivatedChanged { add { } remove { } }

    public bool Activated => false;

    /// <summary>In seconds.</summary>
    public double Remaining => 0;

    /// <summary>Begins if it does not run.</summary>
    public void ExtendDuration(double seconds) { }
}
