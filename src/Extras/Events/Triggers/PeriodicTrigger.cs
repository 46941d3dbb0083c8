using System.Collections;
using Engine;

namespace Varrow;

/// <summary>Does something at once, and again and again while it is on.</summary>
public sealed class PeriodicTrigger : SceneComponent
{
    /// <summary>Seconds between two times. A new one counts when it is next switched on.</summary>
    public float rate = 1;

    public DesignerEvent? action;

    protected override void OnEnabled() => StartRoutine(Repeat());

    protected override void OnDisabled() => StopRoutines();

    private IEnumerator Repeat()
    {
        Wait pause = Wait.Seconds(rate);
        while (true)
        {
            action?.Invoke();
            yield return pause;
        }
    }
}
