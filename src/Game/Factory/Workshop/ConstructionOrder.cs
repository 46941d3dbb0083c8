using Engine;

/// <summary>Someone wants something built.</summary>
[DeclaredOnly]
public sealed class ConstructionOrder
{
    /// <summary>The player has neither accepted nor turned it down.</summary>
    public bool IsPending => false;

    /// <summary>It has to be done fast.</summary>
    public bool IsFlash => false;
}
