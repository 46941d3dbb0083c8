using System.Collections;
using Engine;

namespace Brackwen.PrestigeFeature;

/// <summary>Celebrates a new factory as soon as it is to be seen.</summary>
public sealed class PrestigeParty : SceneComponent
{
    [Needed] public DesignerEvent onMovedIn = null!;

    protected override void OnEnabled() => GameplayStatics.OnWorldPrestigeCompleted += Begin;

    protected override void OnDisabled() => GameplayStatics.OnWorldPrestigeCompleted -= Begin;

    private void Begin() => StartRoutine(Celebrate());

    private IEnumerator Celebrate()
    {
        yield return Wait.Until(static () => WorldTransitionPopupController.Instance is not { Container.Current: not null });
        onMovedIn.Invoke();
    }
}
