using Engine;
using OstrelExtra;

/// <summary>
/// Several buttons share a place: the first that has something to show stands there, and the others wait. One of which a lesson speaks comes before all.
/// </summary>
public sealed class OneAtATime : SceneComponent
{
    private const float Interval = 0.25f;

    [Needed] public UiLayoutItem room = null!;

    protected override void OnEnabled()
    {
        this.Listen(Updater.Every(Interval), Choose);
        Choose();
    }

    private void Choose()
    {
        Transform? shown = null;
        foreach (Transform button in Transform.Children)
        {
            if (button.Object.Get<UiLayoutItem>() is not { Ignore: false }) continue;
            if (shown == null || IsExplained(button)) shown = button;
        }
        foreach (Transform button in Transform.Children)
        {
            UiGroup group = button.Object.GetOrAdd<UiGroup>();
            (group.Opacity, group.BlocksHits) = button == shown ? (1, true) : (0, false);
        }
        room.Ignore = shown == null;
    }

    private static bool IsExplained(Transform button) =>
        button.Object.GetAllInChildren<TutorialPhaseView>().Any(static lesson => lesson is { onlyWhenSpeaking: true, IsShowing: true });
}
