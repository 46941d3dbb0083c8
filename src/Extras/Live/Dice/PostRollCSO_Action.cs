using System.Collections;
using Engine;

namespace BoardGame.RollDice;

/// <summary>Raises an event to which content can attach anything.</summary>
public sealed class PostRollCSO_Action : PostRollCSO
{
    public DesignerEvent? OnPostRollEvent;

    protected override IEnumerator OnAfterNodes(RollSequenceRunData runData)
    {
        OnPostRollEvent?.Invoke();
        yield break;
    }
}
