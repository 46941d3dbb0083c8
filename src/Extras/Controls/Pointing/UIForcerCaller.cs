using Engine;

namespace OstrelExtra;

/// <summary>Makes its own rectangle the only thing that can be pressed.</summary>
public sealed class UIForcerCaller : SceneComponent
{
    [Needed] public UIForcer forcer = null!;

    public void Call() => forcer.Show(UiRect!);

    /// <summary>Does nothing if another rectangle has taken its place.</summary>
    public void Release()
    {
        if (forcer.CurrentTarget == UiRect) forcer.Hide();
    }
}
