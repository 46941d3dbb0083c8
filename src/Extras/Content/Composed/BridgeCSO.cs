using Engine;

namespace OstrelExtra.Composition;

/// <summary>Puts a content that belongs elsewhere into a second tree, for those who look for it there.</summary>
public class BridgeCSO<T> : ComposedSO where T : ComposedSO
{
    [Needed] public T bridgeTarget = null!;

    public T BridgeTarget => bridgeTarget;
}

/// <inheritdoc/>
public sealed class BridgeCSO : BridgeCSO<ComposedSO>;
