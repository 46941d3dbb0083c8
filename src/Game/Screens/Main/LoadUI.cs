using Engine;

/// <summary>The screens that hide the game while it is not ready. They stay from one scene to the next.</summary>
public sealed class LoadUI : SceneComponent
{
    private const float FadeSeconds = 0.3f;

    /// <summary>Covers the screen while the game starts.</summary>
    [Needed] public SceneObject main = null!;

    /// <summary>While another player's data takes the place of this one's.</summary>
    public SceneObject? reloadData;

    protected override void OnCreated() => Object.KeepAcrossScenes();

    protected override void OnEnabled()
    {
        this.Listen(LoadUIStatics.OnChanged, Refresh);
        Refresh();
    }

    private void Refresh()
    {
        Toggle(main, LoadUIStatics.IsLoadingMain);
        if (reloadData.Exists()) Toggle(reloadData, LoadUIStatics.IsReloading);
    }

    /// <summary>A screen is there at once. When it goes, the game comes out behind it and can be played already.</summary>
    private static void Toggle(SceneObject screen, bool on)
    {
        if (!on && !screen.Active) return;
        UiGroup group = screen.GetOrAdd<UiGroup>();
        Tweens.Kill(group);
        group.BlocksHits = on;
        if (on) (screen.Active, group.Opacity) = (true, 1);
        else group.TweenOpacity(0, FadeSeconds).RealTime().OnCompleted(() => screen.Active = false);
    }
}
